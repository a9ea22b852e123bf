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

enum class Answerer { Nobody, Game, Another };

/// Others may answer in the game's place: a gateway that doesn't reach it, or a network that wants to be
/// signed in to.
Answerer answererOf(const Network::Answer& answer)
{
    constexpr int FirstOfGateways = 502;
    const bool isSentElsewhere = answer.status / 100 == 3;
    // The game's answers begin with their format's version, in two bytes.
    const bool isPage = answer.error.isNull() && !answer.body.startsWith('\0');
    if (answer.isSecurityError || isSentElsewhere || isPage || answer.status >= FirstOfGateways)
        return Answerer::Another;
    return answer.error.isNull() || answer.hasErrorStatus() ? Answerer::Game : Answerer::Nobody;
}

RemoteTransport::Outcome outcomeOf(const Network::Answer& answer)
{
    using Outcome = RemoteTransport::Outcome;
    if (answererOf(answer) == Answerer::Game)
        return {answer.body, answer.error, Outcome::Stands, answer.wasGivenUp};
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
    const auto hear = [=, this, alive = QPointer(&m_attempts)](const Network::Answer& answer) {
        const Answerer answerer = answererOf(answer);
        // Whoever takes a request and hangs up isn't the game either.
        const bool isBroken = answer.timesSent > 0 && !answer.isLate;
        if (alive && (answerer != Answerer::Nobody || isBroken)) m_isTaken = answerer != Answerer::Game;
        if (alive) pauseAfter(answer);
        const Outcome outcome = outcomeOf(answer);
        if (!answer.wasGivenUp || outcome.isLate) done(outcome);
    };
    Network::sendSecure("POST", post, request, hear, delivery);
}

void NetworkTransport::probe(std::function<void()> found)
{
    if (m_pauseMs > 0) return Scheduler::now() < m_pauseEnds ? void() : ask(found);
    auto* attempt = new QObject(&m_attempts);
    Scheduler::after(attempt, ProbeMs, [attempt] { attempt->deleteLater(); });
    Network::reach(m_endpoint, attempt, [=, this, found = std::move(found)] {
        for (QObject* other : m_attempts.children())
            other->deleteLater();
        m_isTaken ? ask(found) : found();
    });
}

void NetworkTransport::pauseAfter(const Network::Answer& answer)
{
    constexpr int ServiceUnavailable = 503;
    constexpr double StepMs = 1000, LongestMs = 3000;
    if (answer.status != ServiceUnavailable) {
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
    const Delivery delivery{
        .lane = Delivery::Play, .isRepeatable = true, .deadlineMs = ProbeMs, .silenceMs = ProbeMs};
    send(knock(), delivery, [=, this, alive = QPointer(&m_attempts)](const Outcome& outcome) {
        if (!alive) return;
        m_isAsking = false;
        if (outcome.line == Outcome::Stands) found();
    });
}

}
