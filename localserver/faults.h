#pragma once

#include <QHash>
#include <QList>
#include <QString>

#include <optional>

namespace mj::server {

/// What tests order to go wrong.
struct Fault {
    enum Kind {
        /// The answer comes late: by value in milliseconds.
        Delay,
        /// The call is done, but the connection breaks in the middle of its answer.
        Drop,
        /// The server refuses the call: with the error number value.
        Error,
        /// The answer is no AMF.
        Garbage
    };
    Kind kind;
    int value = 0;
};

/// The faults that wait for their calls, each call being named "Service.Method", or by its path when it is no
/// remote call.
class Faults
{
public:
    /// Kinds are "delay", "drop", "error" and "garbage"; throws a Failure for another. Without a value a
    /// delay lasts a second and an error has the number of an unknown one.
    void order(const QString& call, const QString& kind, int times = 1, int value = 0);
    std::optional<Fault> next(const QString& call);

private:
    QHash<QString, QList<Fault>> m_ordered;
};

}
