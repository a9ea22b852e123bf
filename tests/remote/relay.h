#pragma once

#include "base/scheduler.h"

#include <QPointer>
#include <QTcpServer>
#include <QTcpSocket>
#include <QTimer>

namespace mj {

/// The line between a client and a server on this machine, for a test to spoil.
class Relay : public QTcpServer
{
public:
    explicit Relay(quint16 server)
        : m_server(server)
    {
        connect(this, &QTcpServer::newConnection, this, [this] {
            while (QTcpSocket* client = nextPendingConnection())
                carry(client);
        });
        mend();
    }

    QString address(const QString& path = {}) const
    {
        return QString("https://localhost:%1/%2").arg(m_port).arg(path);
    }

    /// Ends all connections and refuses new ones.
    void cut()
    {
        close();
        for (QTcpSocket* socket : findChildren<QTcpSocket*>())
            socket->abort();
    }
    /// Refuses new connections, and those that stand carry nothing any more.
    void hang()
    {
        close();
        forget();
    }
    /// Connections that have rested for so long carry nothing any more, and nobody is told.
    void forget(double restMs = 0)
    {
        for (QTcpSocket* client : findChildren<QTcpSocket*>(Qt::FindDirectChildrenOnly)) {
            if (Scheduler::now() - client->property("usedAt").toDouble() < restMs) continue;
            client->disconnect();
            client->findChild<QTcpSocket*>()->disconnect();
        }
    }
    void mend()
    {
        listen(QHostAddress::LocalHost, m_port);
        m_port = serverPort();
    }
    /// From here on it ends at another server.
    void leadTo(quint16 server)
    {
        cut();
        m_server = server;
        mend();
    }
    /// What the server sends waits in one row for a line of that speed from here on.
    void narrow(int bytesPerSecond)
    {
        constexpr int TickMs = 10;
        auto* tick = new QTimer(this);
        m_isNarrow = true;
        connect(tick, &QTimer::timeout, this, [=, this] {
            for (qsizetype room = bytesPerSecond * TickMs / 1000; room > 0 && !m_row.isEmpty();) {
                auto& [client, bytes] = m_row.first();
                const QByteArray next = bytes.left(room);
                if (client) client->write(next);
                room -= next.size();
                bytes.remove(0, next.size());
                if (bytes.isEmpty()) m_row.removeFirst();
            }
        });
        tick->setTimerType(Qt::PreciseTimer);
        tick->start(TickMs);
    }
    /// Whether the client's connection ends with the server's; else only TLS tells it that nobody is there.
    bool endsWithTheServer = true;

private:
    void carry(QTcpSocket* client)
    {
        auto* server = new QTcpSocket(client);
        server->connectToHost(QHostAddress::LocalHost, m_server);
        const auto pass = [=](QTcpSocket* from, QTcpSocket* to) {
            client->setProperty("usedAt", Scheduler::now());
            const QByteArray bytes = from->readAll();
            // As a proxy it is told first where to lead.
            bytes.startsWith("CONNECT ") ? from->write("HTTP/1.1 200 OK\r\n\r\n") : to->write(bytes);
        };
        connect(client, &QIODevice::readyRead, server, [=] { pass(client, server); });
        connect(server, &QIODevice::readyRead, client,
                [=, this] { m_isNarrow ? m_row.append({client, server->readAll()}) : pass(server, client); });
        connect(server, &QAbstractSocket::disconnected, client, [=, this] {
            if (endsWithTheServer) client->disconnectFromHost();
        });
        connect(client, &QAbstractSocket::disconnected, client, &QObject::deleteLater);
    }

    quint16 m_server;
    quint16 m_port = 0;
    bool m_isNarrow = false;
    QList<std::pair<QPointer<QTcpSocket>, QByteArray>> m_row;
};

}
