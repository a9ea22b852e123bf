/*
 * Plays a faulty network between the client and a local server that runs in the same process, on
 * the Scheduler's clock. A request goes from send through arrive and serve, and its answer through
 * end back to the caller's callback; one that is refused at once skips the server. Requests that
 * repeat one call share an errand, and by counting how often the server has taken it the line
 * tells a harmless resend from a move taken twice. That works only if the lists of failed, refused
 * and unsettled errands are updated in the order in which send, errandOf and end now do it.
 */
#include "badline.h"

#include "nonsense.h"

#include "base/scheduler.h"
#include "localserver/refusal.h"
#include "localserver/services/services.h"
#include "remote/recordregistry.h"
#include "remote/records/gamemessagesdto.h"
#include "remote/records/loginmodeldto.h"
#include "remote/remotechannel.h"
#include "settings/vocabulary/movetypes.h"

#include <QScopedValueRollback>

namespace mj {

namespace {

constexpr int OneCallIn = 20;
/// Beyond the client's patience with a poll or a move.
constexpr int LongestDelayMs = 12000;

bool isPoll(const QString& call)
{
    return call == "Game.Gam" || call == "Chat.Cgm";
}

bool isMove(const QString& call)
{
    return call == "Game.MakeMove" || call == "Game.ReplaceFlowers";
}

/// Servers are indiscreet: their errors repeat what they were sent.
QByteArray refusalOf(const server::RemoteCall& call, QRandomGenerator& chance)
{
    const QStringList sent = QVariant(call.arguments).toStringList();
    // Of 16 ways, 0 to 3 fail with all arguments quoted, 4 denies the session, and 5 to 15 are
    // refusals that quote just the first argument.
    const int way = chance.bounded(16);
    if (way < 4) return call.failure("Cannot process " + sent.join(", "));
    return call.refusal(way == 4 ? server::Refusal::NoSession : server::Refusal::Unknown,
                        "Not now, " + sent.value(0));
}

QByteArray garbled(QByteArray answer, const server::RemoteCall& call, QRandomGenerator& chance)
{
    // Less than half of the length: of 100 bytes 0 to 49 are kept, so a cut answer is never whole
    // by chance.
    const int cut = chance.bounded(int(answer.size()) / 2);
    switch (chance.bounded(6)) {
    case 0:
        return answer.first(cut);
    case 1:
        for (char& byte : answer)
            byte = char(chance.generate());
        return answer;
    case 2:
        return "<html><body>Sign in to this hotel's network</body></html>";
    case 3:
        return call.answer({});
    case 4:
        return call.answer("something else");
    default:
        // Well formed, but an empty game message whatever the call has asked for.
        return call.answer(QVariant::fromValue<RecordPtr>(std::make_shared<GameMessageDTO>()));
    }
}

bool describesTheTable(const QString& call)
{
    return QStringList{"Game.GetGameState", "Game.GameSnapshot", "Game.DealSnapshot", "Game.GetTotalPoints"}
        .contains(call);
}

/// A copy in which one field, at any depth, is missing or names somebody unknown.
QVariant damaged(const QVariant& wire, QRandomGenerator& chance)
{
    // Seven times in eight it goes down into one item. Otherwise, or when the list is empty, the
    // value itself is replaced at the end, so the damage can hit a whole list as well as a single
    // number.
    if (QVariantList list = wire.toList(); !list.isEmpty() && chance.bounded(8)) {
        QVariant& item = list[chance.bounded(int(list.size()))];
        item = damaged(item, chance);
        return list;
    }
    if (const auto record = wire.value<RecordPtr>(); record && chance.bounded(8)) {
        // The record is shared, so the change goes into a copy. Records further down are copied in
        // their turn by the recursion.
        const RecordPtr copy = record->copy();
        const auto& fields = RecordRegistry::instance().of(*copy).fields;
        const RecordField& field = fields[size_t(chance.bounded(int(fields.size())))];
        field.write(*copy, damaged(field.read(*copy), chance));
        return QVariant::fromValue(copy);
    }
    return chance.bounded(2) ? QVariant() : 4711;
}

void damageMessage(std::shared_ptr<GameMessageDTO>& message, QRandomGenerator& chance)
{
    // A message as constructed: its values stand for fields that were never sent.
    const GameMessageDTO missing;
    const int impossibleTiles[] = {0, 10, 20, 49, 99, 100, 999, 1015, 9999, -15};
    // Cases 6 and 7 share a branch and 8 and 9 fall to the default, so a wrong tile and a nonsense
    // text each come up twice in ten.
    switch (chance.bounded(10)) {
    case 0:
        // Leaves a null pointer in the caller's list, not a shorter list.
        return message.reset();
    case 1:
        message->Id = missing.Id;
        return;
    case 2:
        message->Type = chance.bounded(2) ? missing.Type : chance.bounded(MessageTypes);
        return;
    case 3:
        message->UserId = missing.UserId;
        return;
    case 4:
        message->UserId = chance.bounded(2) ? 4711 : -message->UserId;
        return;
    case 5:
        message->Message = missing.Message;
        return;
    case 6:
    case 7:
        message->Message = QString::number(impossibleTiles[chance.bounded(int(std::size(impossibleTiles)))]);
        return;
    default:
        message->Message = nonsenseText(chance);
    }
}

}

BadLine::BadLine(server::World& world, quint32 seed)
    : m_world(world)
    , m_methods(server::allServices())
    , m_seed(seed)
{
}

BadLine& BadLine::install(server::World& world, quint32 seed)
{
    auto* line = new BadLine(world, seed);
    // The channel owns the line from here on; the reference returned lives no longer than that.
    RemoteChannel::setTransport(std::unique_ptr<RemoteTransport>(line));
    return *line;
}

void BadLine::cutOff(int ms)
{
    // Replaces the end of an earlier cut, even by a sooner one.
    m_cutOffUntil = Scheduler::now() + ms;
}

std::shared_ptr<BadLine::Errand> BadLine::errandOf(const server::RemoteCall& call)
{
    const auto equals = [&](const std::shared_ptr<Errand>& errand) {
        if (!errand || errand->name != call.name) return false;
        // Who has come back may have learned the turn before he repeats his first discard. Once that was
        // taken, an equal one is another.
        QVariantList arguments = errand->arguments;
        // A discard kept with 0 at its end matches a repeat that ends in 7; one kept with 6 does
        // not.
        if (arguments.value(3) == MoveTypes::GAME::PUT_TILE.str() && arguments.last() == 0 &&
            errand->timesTaken == 0)
            arguments.last() = call.arguments.last();
        return arguments == call.arguments;
    };
    // Set only while end runs the client's callback, so an equal call made in there is a resend.
    // Emptying it tells end that the move hasn't been given up.
    if (equals(m_failing)) return std::exchange(m_failing, nullptr);
    // From here on an equal move is a new one.
    const int deal = isMove(call.name) ? positionOfTheGame().deal : m_deal;
    // A new deal or a join ends the wait for older moves. The time is noted for those still under
    // way: one made at 4800 that fails after a join at 5000 is not kept.
    if (std::exchange(m_deal, deal) != deal || call.name == "Game.Join") {
        m_unsettled.clear();
        m_settledAt = Scheduler::now();
    }
    if (const auto kept = std::find_if(m_unsettled.begin(), m_unsettled.end(), equals);
        kept != m_unsettled.end())
        return m_unsettled.takeAt(kept - m_unsettled.begin());
    ++m_made[call.name];
    // Two equal tiles passed in the same moment become one errand with timesMade 2, so the server
    // may take it twice without complaint.
    if (!equals(m_last) || m_last->madeAt != Scheduler::now())
        m_last = std::make_shared<Errand>(Errand{call.name, call.arguments, Scheduler::now()});
    ++m_last->timesMade;
    return m_last;
}

void BadLine::send(const QByteArray& request, const Delivery& delivery, Done done)
{
    const server::RemoteCall call = server::RemoteCall::read(request);
    // The count includes resends, so a repeated request draws a fate of its own.
    const quint32 seeds[] = {m_seed, qChecksum(call.name.toUtf8()), quint32(++m_sent[call.name])};
    // A refused request comes back byte for byte, which finds its errand without comparing
    // arguments. It must leave the unsettled ones too, or a later equal move would pass for its
    // repeat.
    auto errand = m_refused.take(request);
    if (errand)
        m_unsettled.removeOne(errand);
    else
        errand = errandOf(call);
    const auto trip = std::make_shared<Trip>(
        Trip{errand, call, std::move(done), QRandomGenerator(seeds), delivery, ++errand->requests});
    QRandomGenerator& chance = trip->chance;
    if (call.name.startsWith("Game."))
        fingerprint = qHashMulti(fingerprint, seeds[1], qRound64(Scheduler::now()));
    ++figures["calls"];
    ++m_underWay[call.name];

    const bool isCutOff = Scheduler::now() < m_cutOffUntil;
    if (isCutOff && chance.bounded(2)) return refuse(trip, request);
    if (isCutOff) {
        trip->fate = Trip::Dropped;
    } else if (chance.bounded(OneCallIn) == 0) {
        const char* const names[] = {"", "calls dropped", "calls delayed", "calls refused", "calls garbled"};
        // The upper bound is exclusive, so this gives 1 to 4. The names above must keep the order
        // of the enum.
        trip->fate = Trip::Fate(chance.bounded(Trip::Dropped, Trip::Garbled + 1));
        ++figures[names[trip->fate]];
    }

    int thereMs = chance.bounded(latencyMs + 1), backMs = chance.bounded(latencyMs + 1);
    // Decides which half of the journey suffers. What is lost on the way back has still reached
    // the server, and a move may have been taken though the client hears of a failure.
    const bool isOnTheWayThere = isCutOff || chance.bounded(2);
    if (trip->fate == Trip::Delayed) (isOnTheWayThere ? thereMs : backMs) += chance.bounded(LongestDelayMs);
    if (trip->fate != Trip::Dropped || !isOnTheWayThere)
        Scheduler::after(this, thereMs, [=, this] { arrive(trip, backMs); });
    if (trip->fate == Trip::Dropped && chance.bounded(2))
        Scheduler::after(this, thereMs + backMs, [=, this] { end(trip, {}, "broken off"); });
    // May compete with the answer or with the break above; end heeds whichever comes first. With a
    // limit of 8000 ms, an answer after 9000 is ignored, but the server has acted on it.
    if (trip->fate == Trip::Dropped || trip->fate == Trip::Delayed)
        Scheduler::after(this, std::min(delivery.deadlineMs, delivery.silenceMs),
                         [=, this] { end(trip, {}, "no answer in time"); });
}

void BadLine::refuse(const TripPtr& trip, const QByteArray& request)
{
    ++figures["calls without a line"];
    // Put off even without delay, so that the callback never runs inside send.
    Scheduler::after(this, 0, [=, this] {
        --m_underWay[trip->call.name];
        m_refused[request] = trip->errand;
        // Without a turn's number it isn't kept for long, and made anew after the next news.
        if (isMove(trip->call.name)) m_unsettled << trip->errand;
        trip->done({{}, "refused", Outcome::Gone});
    });
}

void BadLine::probe(std::function<void()> found)
{
    Scheduler::after(this, latencyMs, [=, this] {
        // Stays silent if the line is still cut; the caller has to ask again.
        if (Scheduler::now() >= m_cutOffUntil) found();
    });
}

double BadLine::silence() const
{
    return Scheduler::now() - m_lastNews;
}

void BadLine::arrive(const TripPtr& trip, int backMs)
{
    // A refused call never gets to the server, so it isn't counted as arrived.
    QByteArray answer = trip->fate == Trip::Refused ? refusalOf(trip->call, trip->chance) : serve(*trip);
    if (trip->fate == Trip::Dropped) {
        // As Qt does when a connection breaks.
        if (trip->delivery.isRepeatable) serve(*trip);
        return;
    }
    if (trip->fate == Trip::Garbled) answer = garbled(answer, trip->call, trip->chance);
    Scheduler::after(this, backMs, [=, this] { end(trip, answer, {}); });
}

QByteArray BadLine::serve(Trip& trip)
{
    server::RemoteCall& call = trip.call;
    ++m_arrived[call.name];
    // Keeps the highest number, by which noteTaken sees that an older request was overtaken.
    trip.errand->arrived = std::max(trip.errand->arrived, trip.number);
    const Position before = isMove(call.name) ? positionOfTheGame() : Position();
    try {
        QVariant result = server::perform(call, m_methods, m_world);
        if (call.name == "Authentication.Login") onSession(recordOf<LoginModelDTO>(result)->SessionKey);
        // Other fates are left out, lest the damage be spent on an answer that gets lost.
        if (call.name == "Game.Gam" && trip.fate == Trip::Fine)
            damageSome(*recordOf<GameMessagesDTO>(result), trip);
        if (describesTheTable(call.name) && trip.chance.bounded(OneCallIn) == 0) {
            for (int fields = trip.chance.bounded(1, 5); fields > 0; --fields)
                result = damaged(result, trip.chance);
            trip.isDamaged = true;
            ++figures["snapshots damaged"];
        }
        // A changed position is the proof that the move was taken; a refusal thrown above skips
        // this.
        if (isMove(call.name) && positionOfTheGame().text != before.text) noteTaken(trip, before.pass);
        return call.answer(result);
    } catch (const server::Refusal& refusal) {
        return call.refusal(refusal.id, refusal.message());
    }
}

void BadLine::noteTaken(Trip& trip, int pass)
{
    Errand& errand = *trip.errand;
    // Must come before the return below, so that each taking leaves its pass for the next to
    // compare.
    const bool isOnePass = std::exchange(errand.pass, pass) == pass && pass != 0;
    // Made once and taken twice is one too many. If request 1 arrives after request 2, its number
    // is below the latest arrived, and it counts as overtaken.
    if (++errand.timesTaken <= errand.timesMade) return;
    // The tiles of a pass share a turn. When the line loses one of them and the answer to another, no server
    // can tell the resend from an equal tile of his hand. And no client can call back a request that is
    // still on its way when its repeat has arrived.
    if (isOnePass)
        ++figures["tiles of a pass taken again in place of a lost one"];
    else if (trip.number < errand.arrived)
        ++figures["moves taken again that came after their repeat"];
    else
        takenTwice << QVariant(errand.arguments.mid(3)).toStringList().join(' ');
}

void BadLine::damageSome(GameMessagesDTO& news, Trip& trip)
{
    for (auto& message : news.Game) {
        // Half of the messages are spared, so the damage can spread over several polls.
        if (m_toDamage == 0 || trip.chance.bounded(2)) continue;
        damageMessage(message, trip.chance);
        trip.isDamaged = true;
        --m_toDamage;
        ++figures["messages damaged"];
    }
}

void BadLine::end(const TripPtr& trip, const QByteArray& answer, const QString& fault)
{
    // Answer, break and time-out may all end up here; emptying the callback lets only the first
    // count.
    const Done done = std::exchange(trip->done, nullptr);
    if (!done) return;
    const QString& name = trip->call.name;
    --m_underWay[name];
    if (trip->fate == Trip::Fine)
        m_spoiledLast.remove(name);
    else
        m_spoiledLast << name;
    if (trip->isDamaged) onDamage();

    // A delayed call has failed only if its time ran out; a refused or garbled one has, even
    // though an answer came.
    const bool hasFailed = trip->fate != Trip::Fine && (trip->fate != Trip::Delayed || !fault.isNull());
    const QScopedValueRollback garbling(m_isGarbling, trip->fate == Trip::Garbled);
    const QScopedValueRollback failing(m_failing, hasFailed ? trip->errand : nullptr);
    if (fault.isNull() && isPoll(name)) m_lastNews = Scheduler::now();
    // Any answer, even a garbled one, stands. Without one the server may or may not have acted.
    done({answer, fault, fault.isNull() ? Outcome::Stands : Outcome::InDoubt});
    // Empty if nothing failed or if the callback has already sent the move again.
    if (!m_failing || !isMove(name)) return;
    if (m_failing->madeAt >= m_settledAt) m_unsettled << m_failing;
    onMoveLost();
}

}
