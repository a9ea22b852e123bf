#include "localserver/strange.h"

#include "localserver/methods.h"
#include "localserver/play/teller.h"
#include "localserver/refusal.h"
#include "localserver/world.h"
#include "remote/records/gamemessagesdto.h"
#include "settings/vocabulary/movetypes.h"

#include <algorithm>

namespace mj::server {

static constexpr int SpoiledOneIn = 80, DelayedOneIn = 20, LongestDelayMs = 3000, HeldBackOneIn = 6;

/// Of no meaning to any client.
static constexpr int IdleTypes[] = {-1, Msg::NULL_ROUND, 53, 62, Msg::USER_DECLARE_DRAW, 85, 89, 91, 93};

Strange::Strange(quint32 seed)
    : m_chance(seed)
    , m_isForgetful(isOneIn(2))
{
    if (isOneIn(2)) return;
    for (const char* name : {"GameSnapshotDTO", "TileDescrDTO", "GameMessagesDTO", "GameMessageDTO",
                             "OnlineGameDTO", "GameStateDTO", "ServerResponseDTO", "ErrorResultDTO"})
        m_names.insert(RecordRegistry::instance().find(name), QByteArray("Service.Data.") + name);
}

QVariant Strange::call(const Methods& methods, World& world, const QString& name,
                       const QVariantList& arguments)
{
    // Nobody would get to a table if all could fail.
    const bool canFail = name.startsWith("Game") || name.startsWith("Tournament");
    const bool isSpoiled = canFail && isOneIn(SpoiledOneIn);
    if (isSpoiled && isOneIn(2))
        throw Refusal(name == "Game.Replay" ? Refusal::NotEnoughChips : Refusal::Unknown, "Not now.");
    if (callsKongWrong(world, name, arguments)) return {};

    const QVariant result = methods.call(world, name, arguments);
    if (isSpoiled) return {};
    if (name == "Game.Gam") tell(*recordOf<GameMessagesDTO>(result), arguments);
    if (name == "Game.GameSnapshot") {
        const auto snapshot = recordOf<GameSnapshotDTO>(result);
        m_covered[arguments[0].toString() + arguments[2].toString()] = snapshot->LastPeek;
        describe(*snapshot);
    }
    return result;
}

int Strange::delayMs()
{
    return isOneIn(DelayedOneIn) ? m_chance.bounded(LongestDelayMs) : 0;
}

/// A self-drawn kong that was taken may still be called wrong; the turn goes on.
bool Strange::callsKongWrong(World& world, const QString& name, const QVariantList& arguments)
{
    if (name != "Game.MakeMove" || arguments.value(3) != Say::KONG_SELF.str() || !isOneIn(4)) return false;
    const User& user = world.users.ofSession(arguments[0].toString());
    world.lobby.table(arguments[2].toInt())
        .tell(Msg::WRONG_MOVE, user.id(), MoveTypes::WRONG_MOVE::KONG);
    return true;
}

void Strange::tell(GameMessagesDTO& news, const QVariantList& arguments)
{
    auto& messages = news.Game;
    if (m_isForgetful) {
        const int covered = m_covered.value(arguments[0].toString() + arguments[2].toString());
        messages.removeIf([=](const auto& message) { return message->Id <= covered; });
    }
    if (isOneIn(HeldBackOneIn)) messages.resize(m_chance.bounded(messages.size() + 1));
    for (qsizetype i = messages.size() - 1; i >= 0; --i) {
        if (!isOneIn(12)) continue;
        const auto idle = std::static_pointer_cast<GameMessageDTO>(messages[i]->copy());
        // Each message has kept an id free before its own.
        --idle->Id;
        idle->Type = IdleTypes[m_chance.bounded(int(std::size(IdleTypes)))];
        messages.insert(i, idle);
    }
}

void Strange::describe(GameSnapshotDTO& snapshot)
{
    if (snapshot.UserIdMoveNow == 0) snapshot.SideMoveNow = windLetter(m_chance.bounded(4));
    QList<int> users;
    for (const auto& player : snapshot.Players)
        users.append(player->Id);
    std::shuffle(users.begin(), users.end(), m_chance);
    QStringList states{"melded", "concealed", "discards", "discard_slot", "doraIndicator"};
    std::shuffle(states.begin(), states.end(), m_chance);
    const auto place = [&](const auto& tile) {
        // That of the discards tells when they were thrown.
        const bool isDiscard = tile->State == "discards";
        return std::pair(states.indexOf(tile->State), isDiscard ? 0 : users.indexOf(tile->UserId));
    };
    std::stable_sort(snapshot.PlayersTile.begin(), snapshot.PlayersTile.end(),
                     [&](const auto& a, const auto& b) { return place(a) < place(b); });
}

}
