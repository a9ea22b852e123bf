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

static bool isOneIn(int count, QRandomGenerator& chance)
{
    return chance.bounded(count) == 0;
}

Strange::Strange(quint32 seed)
    : m_seed(seed)
{
    QRandomGenerator& chance = chanceOf({});
    m_isForgetful = isOneIn(2, chance);
    if (isOneIn(2, chance)) return;
    for (const char* name : {"GameSnapshotDTO", "TileDescrDTO", "GameMessagesDTO", "GameMessageDTO",
                             "OnlineGameDTO", "GameStateDTO", "ServerResponseDTO", "ErrorResultDTO"})
        m_names.insert(RecordRegistry::instance().find(name), QByteArray("Service.Data.") + name);
}

QRandomGenerator& Strange::chanceOf(const QString& name)
{
    const quint32 seeds[] = {m_seed, qChecksum(name.toUtf8())};
    return m_chances.try_emplace(name, seeds).first->second;
}

bool Strange::loses(const QString& name)
{
    // Nobody would get to a table if all could fail.
    if (!name.startsWith("Game") && !name.startsWith("Tournament")) return false;
    QRandomGenerator& chance = chanceOf(name);
    if (!isOneIn(SpoiledOneIn, chance)) return false;
    if (isOneIn(2, chance)) return true;
    throw Refusal(name == "Game.Replay" ? Refusal::NotEnoughChips : Refusal::Unknown, "Not now.");
}

QVariant Strange::call(const Methods& methods, World& world, const QString& name,
                       const QVariantList& arguments)
{
    if (callsKongWrong(world, name, arguments)) return {};
    const QVariant result = methods.call(world, name, arguments);
    if (name == "Game.Gam") tell(*recordOf<GameMessagesDTO>(result), arguments);
    if (name == "Game.GameSnapshot") {
        const auto snapshot = recordOf<GameSnapshotDTO>(result);
        int& covered = m_covered[arguments[0].toString() + arguments[2].toString()];
        if (covered == 0) covered = snapshot->LastPeek;
        describe(*snapshot);
    }
    return result;
}

int Strange::delayMs(const QString& name)
{
    QRandomGenerator& chance = chanceOf(name);
    return isOneIn(DelayedOneIn, chance) ? chance.bounded(LongestDelayMs) : 0;
}

/// A self-drawn kong that was taken may still be called wrong; the turn goes on.
bool Strange::callsKongWrong(World& world, const QString& name, const QVariantList& arguments)
{
    if (name != "Game.MakeMove" || arguments.value(3) != Say::KONG_SELF.str() || !isOneIn(4, chanceOf(name)))
        return false;
    const User& user = world.users.ofSession(arguments[0].toString());
    world.lobby.table(arguments[2].toInt()).tell(Msg::WRONG_MOVE, user.id(), MoveTypes::WRONG_MOVE::KONG);
    return true;
}

void Strange::tell(GameMessagesDTO& news, const QVariantList& arguments)
{
    QRandomGenerator& chance = chanceOf("Game.Gam");
    auto& messages = news.Game;
    if (m_isForgetful) {
        const int covered = m_covered.value(arguments[0].toString() + arguments[2].toString());
        messages.removeIf([=](const auto& message) { return message->Id <= covered; });
    }
    if (isOneIn(HeldBackOneIn, chance)) messages.resize(chance.bounded(messages.size() + 1));
    for (qsizetype i = messages.size() - 1; i >= 0; --i) {
        if (!isOneIn(12, chance)) continue;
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
        return std::pair(states.indexOf(tile->State), isDiscard ? 0 : users.indexOf(tile->UserId));
    };
    std::stable_sort(snapshot.PlayersTile.begin(), snapshot.PlayersTile.end(),
                     [&](const auto& a, const auto& b) { return place(a) < place(b); });
}

}
