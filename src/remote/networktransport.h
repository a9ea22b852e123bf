#pragma once

#include "remote/network.h"
#include "remote/remotetransport.h"

#include <QUrl>

namespace mj {

/// Posts requests to one secure address.
class NetworkTransport : public RemoteTransport
{
public:
    explicit NetworkTransport(const QUrl& endpoint)
        : m_endpoint(endpoint)
    {
    }
    void send(const QByteArray& request, const Delivery& delivery, Done done) override;
    void probe(std::function<void()> found) override;

private:
    /// Puts a question to the game, which only the game itself can answer.
    void ask(const std::function<void()>& found);
    void learnFrom(const Network::Answer& answer);
    /// An overloaded server is asked less and less often.
    void pauseAfter(const Network::Answer& answer);

    QUrl m_endpoint;
    QObject m_attempts;
    /// Requests arrive, but not at the game: a connection alone proves nothing then.
    bool m_isTaken = false;
    /// The last request had no answer in time.
    bool m_isSilent = false;
    bool m_isAsking = false;
    /// 0 when the server isn't overloaded.
    double m_pauseMs = 0;
    double m_pauseEnds = 0;
};

}
