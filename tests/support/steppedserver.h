#pragma once

#include "base/scheduler.h"
#include "localserver/faults.h"
#include "localserver/game/match.h"
#include "localserver/gateway.h"
#include "localserver/services/services.h"
#include "localserver/world.h"
#include "remote/remotechannel.h"

#include <QTemporaryDir>

namespace mj {

/// The local server on the stepped clock and without sockets: as long as it lives, the client's remote calls
/// reach its gateway as bytes, and answers arrive with Scheduler::advance(). Its lobby stands still and its
/// games have seed 1, until they are ordered otherwise.
///
///     SteppedServer server;
///     const server::User& ann = server.signUp("Ann");       // signs in with "secret"
///     server.order("seat=s&east=11 11 11&pace=100");        // see server::Orders
///     const int id = server.openTable(Enum::GameType::HK);  // for the client to join and start
///     server.until([&] { return server.awaits(id, ann.id()); });
///     server.hand(id, ann.id()).tiles; server.board(id).wall.left(); server.advice(id, ann.id());
class SteppedServer
{
public:
    SteppedServer()
    {
        Scheduler::useManualClock();
        restart();
    }
    ~SteppedServer() { RemoteChannel::setTransport(nullptr); }
    Q_DISABLE_COPY_MOVE(SteppedServer)

    /// Begins anew with nothing but what its files hold.
    void restart()
    {
        m_sessions.clear();
        m_state = std::make_shared<State>(m_folder.path());
        order("lobby=still&seed=1");
        RemoteChannel::setTransport(std::make_unique<Transport>(m_state));
    }

    server::World& world() { return m_state->world; }
    QString folder() const { return m_folder.path(); }
    server::User& signUp(const QString& name)
    {
        return world().users.add(name, "secret", Enum::Gender::Female);
    }
    QString sessionOf(const server::User& user) { return world().users.openSession(user); }

    void order(const QString& orders) { world().orders.take(orders); }
    /// See server::Faults::order().
    void fault(const QString& call, const QString& kind, int times = 1, int value = 0)
    {
        m_state->faults.order(call, kind, times, value);
    }
    /// The time from a call to its answer.
    void setLatency(double ms) { m_state->latencyMs = ms; }

    /// A call past the client, for somebody who has none; without the session key. Throws a server::Refusal.
    QVariant call(const server::User& user, const QString& name, const QVariantList& arguments = {})
    {
        QString& session = m_sessions[user.id()];
        if (session.isEmpty()) session = sessionOf(user);
        return m_state->methods.call(world(), name, QVariantList{session} + arguments);
    }
    /// The names of the client's calls so far, such as "Game.MakeMove".
    const QStringList& calls() const { return m_state->calls; }

    /// Lets time pass until something is so; false when it never was.
    template <class Test>
    static bool until(Test isSo, double mostMs = 120000)
    {
        for (double ms = 0; ms < mostMs && !isSo(); ms += StepMs)
            Scheduler::advance(StepMs);
        return isSo();
    }

    /// An empty table for one deal without a fee, but for the fields given. Its room is the game type.
    int openTable(int gameType, const QVariantMap& fields = {})
    {
        server::Lobby& lobby = world().lobby;
        server::Table& table = lobby.add(lobby.tables(Enum::GameMode::Fun, gameType).first()->emptyCopy());
        table.change(fields);
        return table.id();
    }
    server::Table& table(int id) { return world().lobby.table(id); }
    /// Throws a Failure before the game has started.
    const server::Match& match(int id)
    {
        if (!table(id).match()) throw Failure("The game has not started");
        return *table(id).match();
    }

    /// The true table. Its seats are the winds of the deal, from 0 for east.
    const server::Board& board(int id) { return match(id).board(); }
    int seatOf(int id, int userId) { return match(id).play().teller().seatOf(userId); }
    int userAt(int id, int seat) { return match(id).play().teller().userAt(seat); }
    const server::Hand& hand(int id, int userId) { return board(id).hands.at(seatOf(id, userId)); }
    bool awaits(int id, int userId) { return table(id).match() && hand(id, userId).isAwaited; }
    /// What a computer would do in the place of a player who is awaited; a tile is named as it lies.
    server::Move advice(int id, int userId)
    {
        return server::Computer(match(id).play(), seatOf(id, userId)).choose();
    }

private:
    static constexpr double StepMs = 50;

    struct State {
        explicit State(const QString& folder)
            : world(folder)
        {
        }
        server::World world;
        server::Methods methods = server::allServices();
        server::Faults faults;
        QStringList calls;
        double latencyMs = 0;
    };

    class Transport : public QObject, public RemoteTransport
    {
    public:
        explicit Transport(std::shared_ptr<State> state)
            : m_state(std::move(state))
        {
        }
        void send(const QByteArray& request, const Delivery&, Done done) override
        {
            using server::Fault;
            const server::RemoteCall call = server::RemoteCall::read(request);
            m_state->calls.append(call.name);
            const std::optional<Fault> fault = m_state->faults.next(call.name);
            const auto is = [&](Fault::Kind kind) { return fault && fault->kind == kind; };
            QByteArray answer = is(Fault::Error) ? call.refusal(fault->value, "An ordered error")
                                                 : server::answer(call, m_state->methods, m_state->world);
            if (is(Fault::Garbage)) answer = "This is no answer.";
            const QString failure = is(Fault::Drop) ? "broken off" : QString();
            const auto strange = m_state->world.orders.strange;
            const double delayMs =
                (is(Fault::Delay) ? fault->value : 0) + (strange ? strange->delayMs(call.name) : 0);
            Scheduler::after(this, m_state->latencyMs + delayMs,
                             [=] { done({failure.isNull() ? answer : QByteArray(), failure}); });
        }

    private:
        std::shared_ptr<State> m_state;
    };

    QTemporaryDir m_folder;
    std::shared_ptr<State> m_state;
    QHash<int, QString> m_sessions;
};

}
