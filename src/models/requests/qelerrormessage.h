#pragma once

#include <QVariant>

#include <optional>

namespace mj {

/// The call that a failure is about, for those who wait for its answer; empty for other failures. A location
/// is only for people to read.
struct FailedCall {
    /// The NAME of the proxy that made it.
    QString proxy = {};
    /// The proxy's function, such as "getInfo".
    QString operation = {};
    /// The resource key of what a player who set the call off reads, unless the error has words of its own.
    QString complaint = {};
    /// The id of the server's error; none when the answer can't be read or didn't come.
    std::optional<double> refusal = {};
    /// Made at a table: to try again makes no sense once another screen has come.
    bool isOfVisit = false;

    /// Whether it is the same call, however it failed.
    bool operator==(const FailedCall& other) const
    {
        return proxy == other.proxy && operation == other.operation;
    }
};

/// The body of ERROR_ESTABLISHING_CONNECTION: a call that no answer came to.
struct ConnectionError {
    QString location;
    FailedCall call = {};
};

/// The body of ERROR and EXCEPTION: where something failed, and how.
class QelErrorMessage
{
public:
    /// The client's own ids; all others come from the server or the platform.
    struct ErrorTypes {
        static constexpr double NULL_VALUE = 10700;
        /// An exception that a handler caught.
        static constexpr double TRY = 10701;
        static constexpr double OVERRIDE = 10702;
        /// No table was found for a player who wants to play; he is told.
        static constexpr double NO_TABLE = 10704;
        /// The client can't show the table that the player has joined; he is told.
        static constexpr double NO_CONTROLLER = 10705;
        /// The server could not be asked for a table; the player is told.
        static constexpr double NO_ANSWER = 10707;
    };

    QelErrorMessage() = default;
    QelErrorMessage(QString location, double id, QString message, QVariant details = {}, FailedCall call = {})
        : m_location(std::move(location))
        , m_id(id)
        , m_message(std::move(message))
        , m_details(std::move(details))
        , m_call(std::move(call))
    {
    }

    const QString& location() const { return m_location; }
    /// A real, so that it holds every unsigned id of the server.
    double id() const { return m_id; }
    const QString& message() const { return m_message; }
    /// Invalid when there is nothing more to say.
    const QVariant& details() const { return m_details; }
    const FailedCall& call() const { return m_call; }

private:
    QString m_location;
    double m_id = 0;
    QString m_message;
    QVariant m_details;
    FailedCall m_call;
};

}
