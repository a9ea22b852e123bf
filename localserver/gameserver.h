#pragma once

#include "localserver/faults.h"
#include "localserver/methods.h"
#include "localserver/web.h"
#include "localserver/world.h"

#include <QAbstractHttpServer>

namespace mj::server {

/// The game server: answers the clients of this machine over TLS.
class GameServer : public QAbstractHttpServer
{
    Q_OBJECT
public:
    /// The state folder keeps the accounts and the certificate.
    GameServer(const QString& state, const QString& signingSalt);

    /// Port 0 takes any free one. Throws a Failure when the port is taken. The file "ready" in the state
    /// folder tells the port.
    void listen(quint16 port = 0);
    quint16 port() const { return m_port; }

    World& world() { return m_world; }
    Faults& faults() { return m_faults; }

protected:
    bool handleRequest(const QHttpServerRequest& request, QTcpSocket* socket);
    void missingHandler(const QHttpServerRequest&, QTcpSocket*) {}
#if QT_VERSION >= QT_VERSION_CHECK(6, 8, 0)
    bool handleRequest(const QHttpServerRequest& request, QHttpServerResponder&) override;
    void missingHandler(const QHttpServerRequest&, QHttpServerResponder&) override {}
#endif

private:
    QString m_state;
    World m_world;
    Methods m_methods;
    Faults m_faults;
    Web m_web;
    quint16 m_port = 0;
};

}
