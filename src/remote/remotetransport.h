#pragma once

#include "remote/delivery.h"

#include <QByteArray>
#include <QString>

#include <functional>

namespace mj {

/// Carries the bytes of a request to the server and those of its answer back.
class RemoteTransport
{
public:
    struct Outcome {
        QByteArray answer;
        /// Why there is no answer; else null.
        QString fault = {};
        /// What the request has found out about the line.
        enum Line {
            Stands,
            InDoubt, ///< it has left, but the game hasn't answered in time
            Broken,  ///< it has left, and the line broke or somebody else answered
            Gone     ///< there is no way to the server, and nothing has left
        };
        Line line = Stands;
        /// The request was given up before: this is its second outcome.
        bool isLate = false;
    };
    using Done = std::function<void(const Outcome&)>;

    virtual ~RemoteTransport() = default;
    /// Ends in one call of done, on the thread of the caller. Only a delivery that is heard late may end
    /// more than once: after the first outcome it still brings answers.
    virtual void send(const QByteArray& request, const Delivery& delivery, Done done) = 0;
    /// Looks for a way to the game, and calls found when there is one.
    virtual void probe(std::function<void()> found) { found(); }
};

}
