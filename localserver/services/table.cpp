/*
 * Registers the calls about tables, from the lobby lists through waiting and seating to play. The
 * handlers keep no state: they reach a table through the lobby, hand the work to it or to its
 * deal, and answer with records made for the calling user. Calls that poll or play pass through
 * tableOf, which lets the table hear the player first, and seating by the owner passes through
 * ownTable.
 */
#include "localserver/refusal.h"
#include "localserver/services/services.h"
#include "localserver/world.h"
#include "remote/records/gameindexdto.h"
#include "remote/records/gamemessagesdto.h"
#include "remote/records/helptipinfodto.h"
#include "settings/vocabulary/helptipinfoscreen.h"

namespace mj::server {

namespace {

/// Refuses whoever is not at the table: so a player who was dropped learns of it.
Table& tableOf(Caller& me, int id)
{
    Table& table = me.world.lobby.table(id);
    table.hear(me.user);
    return table;
}

RecordList<OnlineGameDTO> recordsOf(const QList<const Table*>& tables, const User& user)
{
    auto list = RecordList<OnlineGameDTO>::empty();
    for (const Table* table : tables)
        list.append(table->gameFor(user));
    return list;
}

// Without game types the tip holds for all of them, and AllGameTypes says so beside the empty
// filter.
std::shared_ptr<HelpTipInfoDTO> tip(int screen, const QString& text, const ListOf<int>& gameTypes = {})
{
    const auto tip = std::make_shared<HelpTipInfoDTO>();
    tip->Message = text;
    tip->Screen = screen;
    tip->AllGameTypes = gameTypes.isEmpty();
    tip->FilteredGameTypes = gameTypes;
    return tip;
}

void addLists(Methods& methods)
{
    methods.add("GameList.GetGames", [](Caller& me, int mode, int gameType, int, bool) {
        return recordsOf(me.world.lobby.tables(mode, gameType), me.user);
    });
    methods.add("GameList.GetMyGames",
                [](Caller& me) { return recordsOf(me.world.lobby.tablesOf(me.user), me.user); });
    methods.addEmpty("GameList.GetWaitingGames", 3);
    methods.add("GameList.GetGameForStreaming", [](World&) {});
    methods.add("GameList.GetGameForStreamingDebug", [](World&) {});
    methods.add("Game.GetHelpTips", [](Caller&, int) {
        return RecordList<HelpTipInfoDTO>{
            tip(HelpTipInfoScreen::ALL, "Tap a table in the middle to see who sits there."),
            tip(HelpTipInfoScreen::LOBBY, "Tables with three players begin soonest."),
            tip(HelpTipInfoScreen::WAITING, "A hand needs a pair to be complete."),
            tip(HelpTipInfoScreen::WAITING, "Declare riichi only when your hand is closed.",
                {Enum::GameType::RCR, Enum::GameType::JM})};
    });
}

void addWaitingRoom(Methods& methods)
{
    // The first number of these calls has no part in finding the table; the id alone does.
    methods.add("Game.GetSettings",
                [](Caller& me, int, int id) { return me.world.lobby.table(id).gameFor(me.user); });
    methods.add("Game.GetGameState", [](Caller& me, int, int id, bool withGame, int) {
        return me.world.lobby.table(id).stateFor(me.user, withGame);
    });
    methods.add("Game.Join",
                [](Caller& me, int, int id) { return me.world.lobby.join(me.user, id).gameFor(me.user); });
    methods.add("Game.Watch",
                [](Caller& me, int, int id) { return me.world.lobby.watch(me.user, id).gameFor(me.user); });
    methods.add("Game.TakeSeat", [](Caller& me, int, int id) {
        // Joining comes first, so no earlier Game.Join is needed, and the refusal below does not
        // undo it.
        Table& table = me.world.lobby.join(me.user, id);
        if (!table.isSeated(me.user)) throw Refusal(Refusal::NotNow, "The seats are the owner's to give.");
        return table.sit(me.user);
    });
    methods.add("Game.RequestSeat", [](Caller& me, int, int id) {
        Table& table = me.world.lobby.table(id);
        // The request is made whoever owns the table; if the owner is a person, it is left for
        // that owner to act on, as through Game.OwnerSeat.
        table.request(me.user);
        // A computer that has become the owner refuses nobody.
        const User* owner = me.world.users.find(table.game().OwnerId);
        // A missing owner counts like a resident one. With a free seat the player then sits at
        // once; with none, only the request remains.
        if ((!owner || owner->isResident()) && table.freeSeats() > 0) table.sit(me.user);
    });
    methods.add("Game.JoinUser", [](Caller& me, int, int id, const QString& name) {
        const User* known = me.world.users.find(name);
        // Of the known users, only a resident who is idle can be called to a table. A name that no
        // user bears passes too and is left to users.resident below.
        if (known && !(known->isResident() && known->isIdle()))
            throw Refusal(Refusal::NotNow, "This player has other plans.");
        tableOf(me, id).sit(me.world.users.resident(name));
    });
    // Gives the table only to its owner and only while it is waiting, so seats are not rearranged
    // after that. The return type has to be written out, or the lambda would try to return a copy
    // of the table.
    const auto ownTable = [](Caller& me, int id) -> Table& {
        Table& table = me.world.lobby.table(id);
        if (table.game().OwnerId != me.user.id() || !table.isWaiting())
            throw Refusal(Refusal::NotNow, "This is the owner's to do.");
        return table;
    };
    methods.add("Game.OwnerSeat", [=](Caller& me, int, int id, int userId, const QString& side) {
        Table& table = ownTable(me, id);
        User* user = me.world.users.find(userId);
        // The user must exist and be at this very table; being known to the world is not enough to
        // be given a seat here.
        if (!user || !table.has(*user)) throw Refusal(Refusal::NotNow, "This player is not here.");
        table.sit(*user, side);
    });
    methods.add("Game.OwnerDrop", [=](Caller& me, int, int id, const QString& side) {
        Table& table = ownTable(me, id);
        User* player = table.playerAt(side);
        // An empty side and the owner's own side are passed over without a refusal; the owner goes
        // by Game.Leave.
        if (player && player != &me.user) table.leave(*player, Enum::LeaveType::OWNER);
    });
    methods.add("Game.Start", [](Caller& me, int, int id) { me.world.lobby.start(me.user, id); });
    methods.add("Game.Leave", [](Caller& me, int, int id) { me.world.lobby.leave(me.user, id); });
    methods.add("Game.Replay", [](Caller& me, int, int id) {
        // Only the two ids of the next game go back, not its record.
        const OnlineGameDTO& next = me.world.lobby.replay(me.user, id).game();
        return QVariantMap{{"RoomId", next.RoomId}, {"GameId", next.GameId}};
    });
}

void addPlay(Methods& methods)
{
    // The poll of a table: it joins the game messages after lastId with the chat after lastChatId,
    // so one call brings both up to date. The two ids count separately, and room concerns the chat
    // alone.
    methods.add("Game.Gam", [](Caller& me, int, int id, int lastId, int room, int lastChatId) {
        const auto answer = std::make_shared<GameMessagesDTO>();
        // Done before the chat is read, so a player whom the table refuses gets neither.
        answer->Game = tableOf(me, id).messagesAfter(lastId, me.user.id());
        const auto chat = me.world.chats.newFor(me.user, room, lastChatId);
        answer->PublicChat = chat->Public;
        answer->PrivateChat = chat->Private;
        return answer;
    });
    methods.add("Game.MakeMove", [](Caller& me, int, int id, const QString& move, int tile, int turn) {
        tableOf(me, id).deal().move(me.user, move, tile, turn);
    });
    methods.add("Game.ReplaceFlowers", [](Caller& me, int, int id, int count) {
        tableOf(me, id).deal().replaceFlowers(me.user, count);
    });
    methods.add("Game.ChangeAutoPassMode",
                [](Caller& me, int, int id, int mode) { tableOf(me, id).deal().passBy(me.user, mode); });
    methods.add("Game.GameSnapshot",
                [](Caller& me, int, int id) { return tableOf(me, id).deal().snapshot(me.user); });
    // Deal results and total points are looked up without tableOf, so reading them does not make
    // the table hear the player.
    methods.add("Game.DealSnapshot", [](Caller& me, int, int id, int deal) {
        return me.world.lobby.table(id).deal().result(deal);
    });
    methods.add("Game.GetTotalPoints",
                [](Caller& me, int, int id) { return me.world.lobby.table(id).deal().totalPoints(); });
}

}

/// Tables: the lists of them, the time before a game, and the game.
void addTableServices(Methods& methods)
{
    addLists(methods);
    addWaitingRoom(methods);
    addPlay(methods);
    methods.addEmpty("Game.Create", 19);
    methods.addEmpty("Game.RequestAutoSeat", 0);
    methods.addEmpty("Game.ClosePausedGame", 2);
}

}
