/*
 * Stands between a client and Methods and makes the server behave oddly but repeatably. Chances
 * are drawn from generators that depend on the seed and a name, so the same seed and the same
 * calls give the same draws. The centre is call: it may answer or refuse by itself, lets habits
 * rewrite the table's stream, runs the real method and then alters the returned record. What it
 * remembers is mostly kept per visit, the session joined with the table id. Losses and delays are
 * asked for separately, through loses and delayMs.
 */
#include "localserver/strange.h"

#include "localserver/game/match.h"
#include "localserver/methods.h"
#include "localserver/refusal.h"
#include "localserver/world.h"
#include "remote/records/dealsnapshotdto.h"
#include "remote/records/gamemessagesdto.h"
#include "settings/vocabulary/movetypes.h"

#include <algorithm>

namespace mj::server {

static constexpr int SpoiledOneIn = 80, DelayedOneIn = 20, LongestDelayMs = 3000, HeldBackOneIn = 6;

/// Of no meaning to any client.
static constexpr int IdleTypes[] = {-1, Msg::NULL_ROUND, 53, 62, Msg::USER_DECLARE_DRAW, 85, 89, 91, 93};

// bounded gives 0 to count - 1, so one value in count is 0; count must be above zero.
static bool isOneIn(int count, QRandomGenerator& chance)
{
    return chance.bounded(count) == 0;
}

// Only the named habits apply. As the object is not moody, it loses and delays nothing and leaves
// messages and snapshots free of random edits. Habits are kept as pointers, so they must outlive
// it.
Strange::Strange(const QStringList& habits)
    : m_seed(1)
    , m_isMoody(false)
    , m_isForgetful(false)
{
    for (const QString& name : habits)
        m_habits.append(&Habit::of(name));
}

Strange::Strange(quint32 seed)
    : m_seed(seed)
    , m_isMoody(true)
{
    for (const Habit& habit : Habit::all())
        if (isOneIn(3, chanceOf("habits"))) m_habits.append(&habit);
    // The draws below come in a fixed order; another one put between them would change what a
    // given seed brings.
    QRandomGenerator& chance = chanceOf({});
    m_isForgetful = isOneIn(2, chance);
    // Half of the seeds, on average, stop here and get no longer record names.
    if (isOneIn(2, chance)) return;
    for (const char* name : {"GameSnapshotDTO", "TileDescrDTO", "GameMessagesDTO", "GameMessageDTO",
                             "OnlineGameDTO", "GameStateDTO", "ServerResponseDTO", "ErrorResultDTO"})
        m_names.insert(RecordRegistry::instance().find(name), QByteArray("Service.Data.") + name);
}

// Gives each name a sequence of its own, so more calls of one method do not shift the chances of
// another. The generator is made at the first use only and later goes on from where it was.
QRandomGenerator& Strange::chanceOf(const QString& name)
{
    const quint32 seeds[] = {m_seed, qChecksum(name.toUtf8())};
    return m_chances.try_emplace(name, seeds).first->second;
}

bool Strange::loses(const QString& name)
{
    // Nobody would get to a table if all could fail.
    if (!m_isMoody || (!name.startsWith("Game") && !name.startsWith("Tournament"))) return false;
    // The prefix test above also lets GameList and GameItem calls through to this draw.
    QRandomGenerator& chance = chanceOf(name);
    // One call in 80 is spoiled: half of those are lost, reported by true, and half are refused by
    // the throw below.
    if (!isOneIn(SpoiledOneIn, chance)) return false;
    if (isOneIn(2, chance)) return true;
    throw Refusal(name == "Game.Replay" ? Refusal::NotEnoughChips : Refusal::Unknown, "Not now.");
}

QVariant Strange::call(const Methods& methods, World& world, const QString& name,
                       const QVariantList& arguments)
{
    // The real method is then not run, so the deal does not get the move.
    if (callsWrong(world, name, arguments)) return {};
    const QString visit = arguments.value(0).toString() + arguments.value(2).toString();
    // The mark is removed before the habit is looked at, so only the first poll after a snapshot
    // can be refused and the next one passes.
    if (name == "Game.Gam" && m_arrived.remove(visit) && has("refused-poll"))
        throw Refusal(Refusal::Unknown, "Not now.");
    // A finished match answers with its table's record, and the join itself is not carried out.
    if (name == "Game.Join" && has("late-return"))
        if (Table& table = world.lobby.table(arguments[2].toInt()); table.match() && table.match()->isOver())
            return QVariant::fromValue<RecordPtr>(
                table.gameFor(world.users.ofSession(arguments[0].toString())));
    if (name == "Game.Gam" && has("breaks")) interrupt(world.lobby.table(arguments[2].toInt()));
    // The habits see the stream once before the method runs and once after it, for entries that
    // the call itself may have added.
    retell(world, name, arguments);
    const QVariant result = methods.call(world, name, arguments);
    retell(world, name, arguments);

    // The record is shared with result, so edits made here and by the habits below reach the
    // client.
    if (name == "Game.Gam" && m_isMoody) tell(*recordOf<GameMessagesDTO>(result), arguments);
    if (name == "Game.GameSnapshot") {
        const auto snapshot = recordOf<GameSnapshotDTO>(result);
        m_arrived.insert(visit);
        int& covered = m_covered[visit];
        // The first LastPeek other than zero is kept for the visit; later snapshots do not move
        // it. A forgetful tell drops the messages up to this id.
        if (covered == 0) covered = snapshot->LastPeek;
        if (m_isMoody) describe(*snapshot);
    }
    for (const Habit* habit : m_habits) {
        if (habit->snapshot && name == "Game.GameSnapshot")
            habit->snapshot(*recordOf<GameSnapshotDTO>(result));
        if (habit->state && name == "Game.GetGameState") habit->state(*recordOf<GameStateDTO>(result));
        if (habit->result && name == "Game.DealSnapshot") habit->result(*recordOf<DealSnapshotDTO>(result));
    }
    return result;
}

int Strange::delayMs(const QString& name)
{
    QRandomGenerator& chance = chanceOf(name);
    // One moody call in 20 waits, for 0 to 2999 ms.
    return m_isMoody && isOneIn(DelayedOneIn, chance) ? chance.bounded(LongestDelayMs) : 0;
}

/// Calls a declaration wrong that it could take, once for each question. The turn goes on, and the tile in
/// the slot is offered again.
bool Strange::callsWrong(World& world, const QString& name, const QVariantList& arguments)
{
    const QString move = arguments.value(3).toString();
    const bool isDeclared = move != Say::PASS && move != Say::READY && move != Say::USER_DECLARE_DRAW;
    if (name != "Game.MakeMove" || !isDeclared || !has("wrong-moves")) return false;

    const User& user = world.users.ofSession(arguments[0].toString());
    Table& table = world.lobby.table(arguments[2].toInt());
    if (!table.match() || !table.match()->isPlayedBy(user)) return false;
    const Board& board = table.match()->board();
    const Teller& teller = table.match()->play().teller();
    const int seat = teller.seatOf(user.id());
    const Hand& hand = board.hands[seat];
    const int turn = arguments.value(5).toInt();
    // Only a move that fits the board now is called wrong: the player is awaited, the move is
    // offered, and the turn matches, where 0 skips the comparison.
    if (!hand.isAwaited || !hand.offers.contains(move) || (turn != 0 && turn != board.turn)) return false;
    // An American hand is dead after a false mahjong.
    if (board.variant.isAmerican() && move.startsWith(Say::MAHJONG.str())) return false;
    int& question = m_calledWrong[arguments[0].toString() + arguments[2].toString()];
    // The exchange notes the current question and gives back the one noted before. If 6 was noted
    // and question 7 is open, the first try finds 6 and is called wrong; the repeat finds 7 and
    // goes through.
    if (std::exchange(question, board.question) == board.question) return false;
    table.tell(Msg::WRONG_MOVE, user.id(), "wrong_" + (move == Say::KONG_SELF ? Say::KONG.str() : move));
    if (board.phase == Board::Phase::Window)
        teller.only(Msg::USER_CAN_MAKE_MOVE, seat, hand.offers.join('|'));
    return true;
}

/// Once in each deal somebody takes a coffee break while others are asked.
void Strange::interrupt(Table& table)
{
    // The draw comes last, so a table where nobody is awaited uses up no chance.
    if (!table.match() || table.match()->board().awaited().isEmpty() || !isOneIn(6, chanceOf("breaks")))
        return;
    const int deal = table.match()->dealNumber();
    // The deal is noted as it is compared, so a later lucky draw in the same deal does nothing.
    if (std::exchange(m_breaks[table.id()], deal) != deal) table.deal().takeBreak(*table.players().first());
}

void Strange::retell(World& world, const QString& name, const QVariantList& arguments) const
{
    if (m_habits.isEmpty() ||
        !QStringList{"Game.Join", "Game.Watch", "Game.GetGameState", "Game.GameSnapshot", "Game.Gam"}
             .contains(name))
        return;
    world.lobby.table(arguments[2].toInt()).stream().retell([this](QList<Stream::Entry>& news) {
        for (const Habit* habit : m_habits)
            if (habit->news) habit->news(news);
    });
}

void Strange::tell(GameMessagesDTO& news, const QVariantList& arguments)
{
    QRandomGenerator& chance = chanceOf("Game.Gam");
    auto& messages = news.Game;
    if (m_isForgetful) {
        const int covered = m_covered.value(arguments[0].toString() + arguments[2].toString());
        messages.removeIf([=](const auto& message) { return message->Id <= covered; });
    }
    // Keeps a random number of messages from the front, from none to all. Only the tail is cut, so
    // a client that asks after the last id it received can still get the rest.
    if (isOneIn(HeldBackOneIn, chance)) messages.resize(chance.bounded(messages.size() + 1));
    // Goes backwards, so an insert does not shift the messages still to be visited.
    for (qsizetype i = messages.size() - 1; i >= 0; --i) {
        if (!isOneIn(12, chance)) continue;
        // The original stays in the list behind the idle message, so the changes below need a copy
        // of their own.
        const auto idle = std::static_pointer_cast<GameMessageDTO>(messages[i]->copy());
        // Each message has kept an id free before its own.
        --idle->Id;
        idle->Type = IdleTypes[chance.bounded(int(std::size(IdleTypes)))];
        messages.insert(i, idle);
    }
}

void Strange::describe(GameSnapshotDTO& snapshot)
{
    QRandomGenerator& chance = chanceOf("Game.GameSnapshot");
    // With nobody to move, any of the four winds may stand here.
    if (snapshot.UserIdMoveNow == 0) snapshot.SideMoveNow = windLetter(chance.bounded(4));
    QList<int> users;
    for (const auto& player : snapshot.Players)
        users.append(player->Id);
    std::shuffle(users.begin(), users.end(), chance);
    QStringList states{"melded", "concealed", "discards", "discard_slot", "doraIndicator"};
    std::shuffle(states.begin(), states.end(), chance);
    const auto place = [&](const auto& tile) {
        // That of the discards tells when they were thrown.
        const bool isDiscard = tile->State == "discards";
        // Sorts by state first and then by user. All discards share 0 as the second key, so they
        // stay together across players. A state that is not in the list gets -1 and comes first.
        return std::pair(states.indexOf(tile->State), isDiscard ? 0 : users.indexOf(tile->UserId));
    };
    // Has to be stable: tiles with equal keys, the discards above all, must keep the order they
    // came in.
    std::stable_sort(snapshot.PlayersTile.begin(), snapshot.PlayersTile.end(),
                     [&](const auto& a, const auto& b) { return place(a) < place(b); });
}

}
