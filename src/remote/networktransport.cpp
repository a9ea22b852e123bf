#include "remote/networktransport.h"

#include "base/scheduler.h"
#include "remote/amf/amfpacket.h"
#include "remote/messages/remotingmessage.h"
#include "remote/network.h"

#include <QNetworkReply>
#include <QPointer>
#include <QRandomGenerator>

namespace mj {

namespace {

/// On a line that takes longer there and back, no request would be connected in time either. Others are under
/// way meanwhile.
constexpr double ProbeMs = 8000;

/// A poll that waits for so long may have left on a network that is no more. It is asked anew beside the
/// first, as the polls alone may be slow.
constexpr double AskAnewMs = 15000;

/// Others may answer in the game's place: a gateway that doesn't reach it, or a network that wants to be
/// signed in to.
bool isGames(const Network::Answer& answer)
{
    // The game's answers begin with their format's version, in two bytes; also those that refuse.
    return answer.body.startsWith('\0') && (answer.error.isNull() || answer.hasErrorStatus());
}

RemoteTransport::Outcome outcomeOf(const Network::Answer& answer)
{
    using Outcome = RemoteTransport::Outcome;
    if (isGames(answer)) return {answer.body, answer.error};
    const QString fault = answer.error.isNull() ? "somebody else has answered" : answer.error;
    // Nobody will ever be found at an address that can't be used.
    const bool isHopeless = answer.errorNumber == QNetworkReply::ProtocolUnknownError;
    if (answer.timesSent == 0 && !isHopeless) return {{}, fault, Outcome::Gone};
    return {{}, fault, isHopeless || answer.isLate ? Outcome::InDoubt : Outcome::Broken};
}

/// Asks for the client's version, which needs no session.
QByteArray knock()
{
    const auto question = std::make_shared<RemotingMessage>();
    question->destination = "fluorine";
    question->source = "Mahjong.GameServer.Web.FluorineService.Echo";
    question->operation = "ClientVersion";
    question->body = QVariantList();
    return AmfPacket{"null", "/0", QVariantList{QVariant::fromValue<RecordPtr>(question)}}.encode();
}

}

void NetworkTransport::send(const QByteArray& request, const Delivery& delivery, Done done)
{
    QNetworkRequest post(m_endpoint);
    post.setHeader(QNetworkRequest::ContentTypeHeader, "application/x-amf");
    const auto isOver = std::make_shared<bool>(false);
    const auto hear = [=, this, alive = QPointer(&m_attempts)](const Network::Answer& answer) {
        if (alive && (answer.timesSent > 0 || answer.isSecurityError)) learnFrom(answer);
        if (alive) pauseAfter(answer);
        Outcome outcome = outcomeOf(answer);
        outcome.isLate = std::exchange(*isOver, true);
        if (!outcome.isLate || outcome.fault.isNull()) done(outcome);
    };
    Network::sendSecure("POST", post, request, hear, delivery);
    if (!delivery.isHeardLate || delivery.deadlineMs < 2 * AskAnewMs) return;
    Scheduler::after(&m_attempts, AskAnewMs, [=] {
        Delivery anew = delivery;
        anew.lane = Delivery::Own;
        if (!*isOver) Network::sendSecure("POST", post, request, hear, anew);
    });
}

void NetworkTransport::probe(std::function<void()> found)
{
    if (m_pauseMs > 0) return Scheduler::now() < m_pauseEnds ? void() : ask(found);
    // No connection would find out more than the question that is out.
    if (m_isTaken && m_isAsking) return;
    auto* attempt = new QObject(&m_attempts);
    Scheduler::after(attempt, ProbeMs, [attempt] { attempt->deleteLater(); });
    Network::reach(m_endpoint, attempt, [=, this, found = std::move(found)] {
        for (QObject* other : m_attempts.children())
            other->deleteLater();
        m_isTaken ? ask(found) : found();
    });
}

void NetworkTransport::learnFrom(const Network::Answer& answer)
{
    // Broken off by us, as another request on an old connection was lost.
    if (answer.errorNumber == QNetworkReply::OperationCanceledError && !answer.isLate) return;
    // Whoever takes a request and hangs up isn't the game either. One late or lost answer says nothing yet.
    const bool wasSilent = std::exchange(m_isSilent, answer.isLate && !isGames(answer));
    m_isTaken = m_isSilent ? m_isTaken || wasSilent : !isGames(answer);
}

void NetworkTransport::pauseAfter(const Network::Answer& answer)
{
    constexpr int TooManyRequests = 429, ServiceUnavailable = 503;
    constexpr double StepMs = 1000, LongestMs = 3000;
    if (answer.status != ServiceUnavailable && answer.status != TooManyRequests) {
        m_pauseMs = m_pauseEnds = 0;
        return;
    }
    // Requests that were under way together are refused together, and count as one.
    if (Scheduler::now() < m_pauseEnds) return;
    m_pauseMs = std::min(m_pauseMs + StepMs, LongestMs);
    // At random, or all players would come back at the same moment.
    m_pauseEnds = Scheduler::now() + m_pauseMs * (1 + QRandomGenerator::global()->generateDouble()) / 2;
}

void NetworkTransport::ask(const std::function<void()>& found)
{
    if (std::exchange(m_isAsking, true)) return;
    // Heard late, or a game that takes longer for each answer would never be found.
    const Delivery delivery{
        .lane = Delivery::Play, .isHeardLate = true, .deadlineMs = ProbeMs, .silenceMs = ProbeMs};
    send(knock(), delivery, [=, this, alive = QPointer(&m_attempts)](const Outcome& outcome) {
        if (!alive) return;
        m_isAsking = false;
        if (outcome.line == Outcome::Stands) found();
    });
}

}
