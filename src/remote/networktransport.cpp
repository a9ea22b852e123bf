#include "remote/networktransport.h"

#include "base/scheduler.h"
#include "remote/network.h"

#include <QTcpSocket>

namespace mj {

namespace {

constexpr int HttpsPort = 443;
/// Beyond the longest way around the world; others are under way meanwhile.
constexpr double ProbeMs = 5000;

RemoteTransport::Outcome outcomeOf(const Network::Answer& answer)
{
    using Outcome = RemoteTransport::Outcome;
    if (answer.error.isNull() || answer.hasErrorStatus) return {answer.body, answer.error};
    const bool hasFoundNobody = answer.timesSent == 0 && !answer.isSecurityError;
    return {{}, answer.error, hasFoundNobody ? Outcome::Gone : Outcome::InDoubt};
}

}

void NetworkTransport::send(const QByteArray& request, const Delivery& delivery, Done done)
{
    QNetworkRequest post(m_endpoint);
    post.setHeader(QNetworkRequest::ContentTypeHeader, "application/x-amf");
    // It puts all requests into one connection, which a late answer doesn't end.
    post.setAttribute(QNetworkRequest::Http2AllowedAttribute, false);
    Network::sendSecure(
        "POST", post, request, [done](const Network::Answer& answer) { done(outcomeOf(answer)); }, delivery);
}

void NetworkTransport::probe(std::function<void()> found)
{
    auto* socket = new QTcpSocket(&m_probes);
    QObject::connect(socket, &QAbstractSocket::connected, socket, std::move(found));
    QObject::connect(socket, &QAbstractSocket::connected, socket, &QObject::deleteLater);
    QObject::connect(socket, &QAbstractSocket::errorOccurred, socket, &QObject::deleteLater);
    Scheduler::after(socket, ProbeMs, [socket] { socket->deleteLater(); });
    socket->connectToHost(m_endpoint.host(), quint16(m_endpoint.port(HttpsPort)));
}

}
