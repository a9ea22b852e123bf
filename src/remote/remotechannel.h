#pragma once

#include "remote/line.h"
#include "remote/recordregistry.h"

#include <QVariant>

#include <memory>

namespace mj {

struct AmfPacket;

/// The one way to the game server, for the whole run. Several calls may be under way; each ends in one answer
/// or one fault.
class RemoteChannel
{
public:
    struct Call {
        QString destination;
        QString source;
        QString method;
        QVariantList arguments;
        Delivery delivery = {};

        /// Tells the log why the server refuses it or can't be reached. The arguments are left out, as the
        /// server may repeat them: session keys and passwords are among them.
        void logFailure(const QString& why) const;
    };
    /// What the method gave, or why there is no answer: a fault that is not null.
    using Done = std::function<void(const QVariant& answer, const QString& fault, bool hasLeft)>;

    /// The first use fixes the server's address: that of the configuration at this moment.
    static RemoteChannel& instance();
    /// For tests. Null ends the channel; the next use makes a new one.
    static void setTransport(std::unique_ptr<RemoteTransport> transport);
    /// What SYSTEM::LINE_LOST has told last.
    static bool isLineLost() { return shared() && shared()->m_line.isToldLost(); }
    /// The server has heard the poll whose answer is being read no longer ago than that.
    static double pollMs() { return shared() ? shared()->m_line.pollMs() : 0; }
    /// How long the answer was that is being heard.
    static qsizetype answerBytes() { return shared() ? shared()->m_gateway->answerBytes : 0; }

    explicit RemoteChannel(std::unique_ptr<RemoteTransport> transport);
    void send(const Call& call, const Done& done);

private:
    static std::unique_ptr<RemoteChannel>& shared();
    /// What the gateway's answers have told.
    struct Gateway {
        /// By which the gateway knows this client. Never log it.
        QString clientId = "nil";
        WireNames names;
        qsizetype answerBytes = 0;
    };
    static QVariant read(const AmfPacket& packet, const Call& call, Gateway& gateway);

    Line m_line;
    int m_calls = 0;
    std::shared_ptr<Gateway> m_gateway;
};

}
