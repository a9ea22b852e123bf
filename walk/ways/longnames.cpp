/*
 * Pictures the waiting room and the results with names that are as long, wide or full of markup as
 * they may get. The names and two extra people are put into the client's own model, and a
 * notification makes the views follow. The extra people have to be gone again before the game
 * starts.
 */
#include "session/game/gameproxy.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/notifconst.h"
#include "tableplayer.h"

using namespace mj;

namespace {

constexpr int RequesterId = 990001;

void lengthenNames(GameProxy& game)
{
    const QStringList names{"Wilhelmina_Wonnemond_1987", "<b>Maximilian</b> the Magnificent",
                            "WWWWWWWWWWWWWWWWWWWW"};
    // The names are dealt out in turn: with five users, the fourth gets the first name again and
    // the fifth the second.
    for (int i = 0; i < game.users.size(); ++i)
        game.users[i]->setUserName(names[i % names.size()]);
    Notifier::notify(NotifConst::MODEL::GAME::JOINED_USERS_LIST_UPD);
}

/// More people than the list has rows for; the server knows nothing of them.
void withRequesters(Walk& walk, GameProxy& game)
{
    for (int id = RequesterId; id < RequesterId + 2; ++id) {
        const auto user = std::make_shared<GameUserInfoModel>();
        user->setUserId(id);
        user->setStateId(Enum::GameUserStatus::REQUESTER);
        game.addUser(user);
    }
    // Called a second time because the two people just added, 990001 and 990002, have no long
    // names yet.
    lengthenNames(game);
    walk.picture("crowded");
    walk.click("waitingUser1");
    walk.expect("seatMenu_cancel");
    walk.picture("seat-menu");
    walk.click("seatMenu_cancel");
    game.removeUser(RequesterId);
    game.removeUser(RequesterId + 1);
}

void threeWithLongNames(Walk& walk)
{
    walk.enterAsGuest();
    TablePlayer player(walk);
    walk.control("lobby=still&computers=passive&pace=100&company=0&intro=0&seat=e"
                 "&table=RoundsCount:0,Name:The Thursday Evening Circle of the Old Harbour Tea House"
                 "&east=11 11 11 14 15 16 33 33 33 42 42 42 41&draws=41");
    player.join(Enum::GameType::SM);
    walk.click("closeTips");
    walk.expectGone("ruleTips");
    walk.expect("waitingUser2");
    const auto game = Notifier::need<GameProxy>();
    lengthenNames(*game);
    walk.picture("waiting");

    // A reference, so the two assignments below change the joined game's own data and not a copy.
    OnlineGameDTO& table = *game->_joinedGame->dto();
    table.HostSeat = true;
    table.OwnerId = game->users.first()->userId();
    withRequesters(walk, *game);

    player.start();
    player.say("mahjong_self");
    player.awaitPlayAgain();
    walk.picture("results");
}

// The room for a name depends on the shape of the screen, hence three devices.
const Way longNamesWay("longnames", threeWithLongNames, {.devices = "phone long tablet"});

}
