/*
 * Shows the waiting room of a table in its different states and takes pictures of them. One way
 * goes through a Hong Kong table with its tips, invitations and tournament looks, then through a
 * riichi table with the owner's menu and a free seat. Most steps are real clicks, but states that
 * are hard to reach are set directly on the popup that `open` finds. Both rooms are entered with
 * `TablePlayer::join`, which needs the list of tables, so the first room is left before the second
 * is joined.
 */
#include "chat/invitations/invitefriends.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/popuplayer.h"
#include "gamescreen/waiting/waitinggame.h"
#include "models/tournament/tournamentmodel.h"
#include "remote/records/tgamesinfostoredto.h"
#include "session/social/friendsmanager.h"
#include "session/social/onlineplayersmanager.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "support/until.h"
#include "tableplayer.h"

using namespace mj;

namespace {

// Waits for the named item, then returns the first popup of type V. The item tells that the popup
// is up, while the cast picks it out; the two aren't checked against each other. The reference
// holds no longer than the popup does.
template <class V>
V& open(Walk& walk, const char* item)
{
    walk.expect(item);
    for (PopupView* popup : MApplication::instance()->popupLayer()->all())
        if (auto* wanted = qobject_cast<V*>(popup)) return *wanted;
    walk.fail(QString("no popup shows ") + item);
}

void leave(Walk& walk)
{
    walk.click("btnLeave");
    walk.click("btnYes");
    walk.expect("tableRow0");
}

/// The same room as the three kinds of tournament dress it.
void asTournaments(Walk& walk, WaitingGame& room)
{
    const auto tour = std::make_shared<TournamentDTO>();
    tour->Name = "Lantern Cup";
    tour->StateId = 20;
    tour->CurrentRound = 1;
    tour->TourRoundsCount = tour->TablesCount = 3;
    tour->PlayTimeSec = 2700;
    tour->TimeLimit = 10;
    tour->EntryFee = 250;
    tour->PrizeFund = 2850;
    tour->EntryFeeCurrencyId = tour->PrizeCurrencyId = Enum::CurrencyTypes::GoldenCoin;
    // Each call wraps the same record in a new model. What was set on `tour` in between therefore
    // shows in the next picture, and earlier settings stay.
    const auto show = [&](const char* picture) {
        room.setTourModel(std::make_shared<TournamentModel>(tour));
        walk.picture(picture);
    };
    show("sit-and-go");
    room.setTakePlaceButtonEnabled(true);
    walk.picture("sit-and-go-seat");
    room.setTakePlaceButtonEnabled(false);
    // The round is handed over before the marathon is shown, as the timer box expected below
    // counts down to its start.
    const auto round = std::make_shared<TGamesInfoStoreDTO>();
    round->StartSecLeft = 200;
    round->Games << std::make_shared<TournamentGameDTO>();
    round->Games[0]->GameStateId = 20;
    room.setTourGamesInfo(round);
    tour->MarathonType = Enum::MarathonType::RCR;
    show("marathon");
    walk.expect("startTimerBox");
    // The marathon type remains set, so this look adds to the one before.
    tour->RefOfficialTourId = 4;
    show("official");
    // Takes the tournament away again, and the question appears over an ordinary room.
    room.setTourModel(nullptr);
    room.setShowJoinAsSpectatorConfirmation(true);
    walk.picture("watch-question");
}

void inviteFriends(Walk& walk)
{
    walk.click("btnInvite");
    walk.expect("onlineFriends");
    walk.picture("no-friends-online");
    const auto& online = OnlinePlayersManager::instance().playersList();
    if (!until([&] { return online.size() > 1; })) walk.fail("nobody is online");
    auto friends = ModelList<FriendModel>::empty();
    // Makes friends of up to six players who are really online, since an invitation needs an id
    // that the server knows. A shorter list simply gives fewer.
    for (const int id : online.mid(0, 6)) {
        const auto record = std::make_shared<FriendDTO>();
        record->Id = id;
        record->Name = OnlinePlayersManager::getPlayer(id)->userName();
        friends.append(std::make_shared<FriendModel>(record));
    }
    FriendsManager::instance().setFriendsList(friends);
    // Read back from the popup instead of `friends`, so that the button and the expected text
    // belong to the entry it really lists first.
    const QVariantMap first = open<InviteFriends>(walk, "onlineFriends").friends().value(0).toMap();
    walk.click("invite" + first["userId"].toString());
    // All that the local server seats in the lobby decline at once.
    walk.expect("=" + Res::getStringP("Chat.Invite.Declined", {{"%%userName%%", first["name"].toString()}}));
    walk.picture("friend-declines");
    walk.click("closeButton");
    walk.expectGone("onlineFriends");
}

void inTheWaitingRoom(Walk& walk)
{
    walk.enterAsGuest();
    TablePlayer player(walk);
    // With no company the room stays in its waiting state for all the pictures below.
    walk.control("lobby=still&company=never&table=DeclarePoints:3");
    player.join(Enum::GameType::HK);
    walk.expect("closeTips");
    walk.picture("rule-tips");
    walk.click("closeTips");
    walk.expectGone("ruleTips");
    walk.picture("ready");
    inviteFriends(walk);
    // Looked up by its first seat, after the invitations have closed and the room is in front
    // again.
    asTournaments(walk, open<WaitingGame>(walk, "waitingUser0"));
    leave(walk);

    walk.control("table=HostSeat:true");
    player.join(Enum::GameType::RCR);
    walk.expect("closeTips");
    if (const QQuickItem* tips = walk.driver().find("ruleTip1")) {
        // Drags from the top middle of this tip 300 upwards to bring the next one into reach. The
        // pause lets the list come to rest before `ruleTip2` is clicked.
        const QPointF middle = tips->mapToScene({tips->width() / 2, 0});
        walk.driver().drag(middle, middle - QPointF(0, 300));
        walk.wait(700);
    }
    walk.click("ruleTip2");
    walk.picture("rule-tips-japanese");
    walk.click("closeTips");
    walk.expectGone("ruleTips");
    walk.click("waitingUser1");
    walk.expect("actMenu");
    walk.picture("owner-menu");
    walk.click("seatMenu_dropPlayer");
    // The player at index 1 is dropped, yet it is the last index that vanishes: the items are
    // numbered by those who remain.
    walk.expectGone("waitingUser3");
    walk.picture("free-seat");
    // The answer is held back, so the picture shows the seat while it is still being asked for.
    // The walk ends in that state.
    walk.order("Game.TakeSeat", "delay", 4000);
    // The button is enabled by hand here, which spares the walk a second guest for whom the seat
    // would be free.
    open<WaitingGame>(walk, "waitingUser0").setTakePlaceButtonEnabled(true);
    walk.click("btnTakePlace");
    walk.picture("taking-a-seat");
}

const Way way("waiting", inTheWaitingRoom, {.devices = "phone long tablet"});

}
