/*
 * Serves HTTPS on the loopback address. The constructor clears an old ready file, and listen()
 * writes it anew once the port is open, so its presence tells that clients can connect. A request
 * to the gateway is answered by the methods and any other by m_web, and a fault ordered for it can
 * replace, delay or break off the answer. write() puts the answer on the socket by hand, because
 * breaking it off needs a length that isn't true.
 */
#include "localserver/gameserver.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "localserver/certificate.h"
#include "localserver/gateway.h"
#include "localserver/services/services.h"

#include <QDir>
#include <QHttpServerRequest>
#include <QSslServer>
#include <QTcpSocket>

namespace mj::server {

/// Tells nobody but the user of this machine what is in the folder.
static QString privateFolder(const QString& folder)
{
    if (!QDir().mkpath(folder)) throw Failure("cannot make the folder " + folder);
    QFile::setPermissions(folder, QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
    return folder;
}

// The order of the members matters: the folder exists before m_world is made with it, and m_web
// gets a world and faults that are already constructed.
GameServer::GameServer(const QString& state, const QString& signingSalt)
    : m_state(privateFolder(state))
    , m_world(state)
    , m_methods(allServices())
    , m_web(m_world, m_faults, signingSalt)
{
    QFile::remove(m_state + "/ready");
}

void GameServer::listen(quint16 port)
{
    auto* server = new QSslServer(this);
    server->setSslConfiguration(ownCertificate(m_state));
    // Qt counts those that were broken off in their handshake for ever, and takes no more at the limit.
    server->setMaxPendingConnections(std::numeric_limits<int>::max());
    if (!server->listen(QHostAddress::LocalHost, port))
        throw Failure(QString("Port %1 is taken. Is another local server running?").arg(port));
    m_port = server->serverPort();
    bind(server);
    QFile ready(m_state + "/ready");
    if (!ready.open(QIODevice::WriteOnly)) throw Failure("cannot write " + ready.fileName());
    ready.write(QByteArray::number(m_port) + '\n');
    Log::info("GameServer", "Listening on port {0}", {m_port});
}

static void write(QTcpSocket* socket, const WebAnswer& answer, bool isBroken)
{
    // A broken answer promises a byte more than comes.
    const QByteArray head =
        "HTTP/1.1 " + QByteArray::number(answer.status) + " -\r\nContent-Type: " + answer.type +
        "\r\nContent-Length: " + QByteArray::number(answer.body.size() + isBroken) + "\r\n\r\n";
    socket->write(head + answer.body);
    if (isBroken) {
        // Qt 6.8 drops what a closing socket hasn't sent yet.
        socket->flush();
        socket->disconnectFromHost();
    }
}

#if QT_VERSION >= QT_VERSION_CHECK(6, 8, 0)
// The responder can't break an answer off.
bool GameServer::handleRequest(const QHttpServerRequest& request, QHttpServerResponder&)
{
    // The request doesn't bring its socket, so it is looked for by the client's port. Without a
    // match the result is false, and the request counts as not handled.
    const auto sockets = findChildren<QTcpSocket*>();
    const auto sender = std::find_if(sockets.begin(), sockets.end(), [&](const QTcpSocket* socket) {
        return socket->peerPort() == request.remotePort();
    });
    return sender != sockets.end() && handleRequest(request, *sender);
}
#endif

bool GameServer::handleRequest(const QHttpServerRequest& request, QTcpSocket* socket)
{
    // Answers are small and awaited.
    socket->setSocketOption(QAbstractSocket::LowDelayOption, 1);

    const QString path = request.url().path().mid(1);
    std::optional<Fault> fault;
    WebAnswer answer;
    try {
        if (path == "Gateway.aspx") {
            const RemoteCall call = RemoteCall::read(request.body());
            fault = m_faults.next(call.name);
            answer.type = "application/x-amf";
            // An ordered error takes the place of the call, which isn't performed. With the other
            // faults the call has had its effect before its answer is spoiled.
            answer.body = fault && fault->kind == Fault::Error
                              ? call.refusal(fault->value, "An ordered error")
                              : server::answer(call, m_methods, m_world);
        } else {
            fault = m_faults.next(path);
            answer = fault && fault->kind == Fault::Error ? WebAnswer{"An ordered error", "text/plain", 500}
                                                          : m_web.answer(path, request);
        }
    } catch (const std::exception& e) {
        // Reached, among others, by a request that can't be read as a call; an exception in the
        // call itself has already become an answer in server::answer().
        answer = {e.what(), "text/plain", 400};
    }
    if (fault && fault->kind == Fault::Garbage) answer.body = "This is no answer.";
    // Both delays add up: an ordered 300 ms and 200 from the habits make 500.
    int delayMs = fault && fault->kind == Fault::Delay ? fault->value : 0;
    if (m_world.orders.strange) delayMs += m_world.orders.strange->delayMs(path);
    if (delayMs > 0)
        Scheduler::after(socket, delayMs, [=] { write(socket, answer, false); });
    else
        write(socket, answer, fault && fault->kind == Fault::Drop);
    // Errors are answers too, so they also count as handled.
    return true;
}

}
