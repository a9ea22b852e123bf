#pragma once

#include "base/scheduler.h"
#include "remote/amf/amfpacket.h"
#include "remote/fieldtype.h"
#include "remote/messages/acknowledgemessage.h"
#include "remote/messages/remotingmessage.h"
#include "remote/records/chatmessagesdto.h"
#include "remote/remotechannel.h"
#include "remote/serverresponsedto.h"

#include <QMap>

namespace mj {

/// Stands in for the game server: the services' own calls reach it as bytes, and it answers in bytes.
///
///     FakeServer server;
///     server.on("Game.Join", [](const QVariantList& arguments) { return FakeServer::result(table); });
///     ...
///     Scheduler::advance(0); // answers arrive with the time
///
/// What nobody answers gets an empty result; the chat's poll hears that there is no news.
class FakeServer
{
public:
    struct Call {
        /// "Game.Join"
        QString name;
        QVariantList arguments;
    };
    using Handler = std::function<QVariant(const QVariantList& arguments)>;

    FakeServer()
    {
        RemoteChannel::setTransport(std::make_unique<Transport>(m_state));
        on("Chat.Cgm", [](const QVariantList&) { return result(std::make_shared<ChatMessagesDTO>()); });
    }
    ~FakeServer() { RemoteChannel::setTransport(nullptr); }
    Q_DISABLE_COPY_MOVE(FakeServer)

    void on(const QString& name, Handler handler) { m_state->handlers[name] = std::move(handler); }
    /// The next calls of this name get no answer but a fault.
    void breakOff(const QString& name, int times = 1) { m_state->broken[name] = times; }
    /// The next calls of this name are never answered.
    void keepSilent(const QString& name, int times) { m_state->silent[name] = times; }
    /// The next call of this name is answered a second after it was given up, for who still hears that.
    void answerLate(const QString& name) { m_state->late = name; }
    /// The time from a call to its answer.
    void setLatency(double ms) { m_state->latencyMs = ms; }
    /// Without a line nothing leaves the client.
    void cutTheLine(bool isCut = true) { m_state->isCut = isCut; }
    const QList<Call>& calls() const { return m_state->calls; }
    int count(const QString& name) const
    {
        return int(std::count_if(calls().begin(), calls().end(),
                                 [&](const Call& call) { return call.name == name; }));
    }
    void forgetCalls() { m_state->calls.clear(); }

    static QVariant result(const QVariant& value)
    {
        const auto response = std::make_shared<ServerResponseDTO>();
        response->Result = value;
        return QVariant::fromValue<RecordPtr>(response);
    }
    static QVariant result(const RecordPtr& record) { return result(QVariant::fromValue(record)); }
    template <class T>
    static QVariant result(const QList<std::shared_ptr<T>>& records)
    {
        return result(wire::Convert<QList<std::shared_ptr<T>>>::to(records));
    }
    static QVariant error(uint id, const QString& message = {})
    {
        const auto response = std::make_shared<ServerResponseDTO>();
        response->Error = std::make_shared<ErrorResultDTO>();
        response->Error->Id = id;
        response->Error->Message = message;
        return QVariant::fromValue<RecordPtr>(response);
    }

private:
    struct State {
        QMap<QString, Handler> handlers;
        QMap<QString, int> broken;
        QMap<QString, int> silent;
        QString late;
        double latencyMs = 0;
        QList<Call> calls;
        bool isCut = false;
    };

    class Transport : public QObject, public RemoteTransport
    {
    public:
        explicit Transport(std::shared_ptr<State> state)
            : m_state(std::move(state))
        {
        }
        void probe(std::function<void()> found) override
        {
            if (!m_state->isCut) found();
        }
        void send(const QByteArray& request, const Delivery& delivery, Done done) override
        {
            if (m_state->isCut)
                return void(Scheduler::after(this, 0, [done] { done({{}, "refused", Outcome::Gone}); }));
            const AmfPacket packet = AmfPacket::decode(request);
            const auto message = recordOf<RemotingMessage>(packet.content.toList().value(0));
            const Call call{message->source.section('.', -1) + '.' + message->operation,
                            message->body.toList()};
            m_state->calls.append(call);
            if (m_state->silent[call.name]-- > 0)
                return void(Scheduler::after(this, delivery.deadlineMs, [done] { done({{}, "no answer"}); }));
            const bool isLate = delivery.isHeardLate && call.name == m_state->late;
            if (isLate) {
                m_state->late.clear();
                Scheduler::after(this, delivery.deadlineMs, [done] { done({{}, "no answer"}); });
            }
            const double afterMs = isLate ? delivery.deadlineMs + 1000 : m_state->latencyMs;
            Scheduler::after(this, afterMs, [=, state = m_state] {
                if (state->broken[call.name]-- > 0) return done({{}, "broken off"});
                const auto handler = state->handlers.value(call.name);
                const auto answer = std::make_shared<AcknowledgeMessage>();
                answer->body = handler ? handler(call.arguments) : result(QVariant());
                const AmfPacket result{packet.response + "/onResult", "null",
                                       QVariant::fromValue<RecordPtr>(answer)};
                done({result.encode(), {}, Outcome::Stands, isLate});
            });
        }

    private:
        std::shared_ptr<State> m_state;
    };

    std::shared_ptr<State> m_state = std::make_shared<State>();
};

}
