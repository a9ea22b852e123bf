#pragma once

namespace mj {

/// How a request travels.
struct Delivery {
    /// Qt sends a request again by itself when the connection breaks. That is welcome for one that only
    /// reads, as some servers half-close idle connections; a purchase must not arrive twice.
    bool isRepeatable = false;
    /// For the request as a whole, however steadily its bytes trickle. Enough for a large file.
    double deadlineMs = 120000;
    /// Without any byte. Long enough for a TLS handshake and an answer over a bad mobile network.
    double silenceMs = 15000;
};

}
