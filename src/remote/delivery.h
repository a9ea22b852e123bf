#pragma once

#include <QtGlobal>

namespace mj {

/// How a request travels.
struct Delivery {
    /// Whose connections it takes: no kind of request can fill those of another.
    enum Lane {
        Pictures, ///< and other downloads
        Reads,    ///< what a screen is made of
        Play,     ///< the polls and the moves
        /// A new connection for it alone. One that was kept may have been ended by the server without our
        /// knowing, and nobody could say then whether the request had left.
        Own,
        /// The same for words to other players: strangers can have the client answer any number of them.
        Talk
    };
    Lane lane = Pictures;
    /// Qt sends a request again by itself when the connection breaks. That is welcome for one that only
    /// reads, as some servers half-close idle connections; a purchase must not arrive twice.
    bool isRepeatable = false;
    /// The answer may hold what is told only once: it is heard even when the request was given up before.
    bool isHeardLate = false;
    /// From the moment when it has left, however steadily its bytes trickle. Enough for a large file.
    double deadlineMs = 120000;
    /// Without any byte. Long enough for an answer over a bad mobile network.
    double silenceMs = 15000;
    /// How long a line may be gone before a request that waits for it is given up.
    double patienceMs = 5000;
    /// A longer answer is broken off. None of the server's comes near this one.
    qint64 mostBytes = 32 << 20;
};

}
