/*
 * Walks through the list of games and then through the popups of the lobby, picturing the rare
 * states as well as the usual ones. Orders to the server delay a reply or make it fail, and
 * notifications sent straight to the client raise popups that tapping would hardly reach. The list
 * comes first, and the popups count on being back in the lobby when they start.
 */
#include "walk.h"

#include "bus/notifier.h"
#include "controls/frame/mapplication.h"
#include "lobby/gameslist/gameslist.h"
#include "models/game/gamedatalvo.h"
#include "models/requests/popuprequests.h"
#include "remote/sendlvo.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"

using namespace mj;

namespace {

void throughTheGamesList(Walk& walk)
{
    // The delay must be ordered before the tap that asks for the games, or the busy message could
    // be gone before it is pictured.
    walk.order("GameList.GetGames", "delay", 2000);
    walk.click("GamesFun");
    walk.expect("statusMessage");
    walk.picture("games-busy");
    walk.expect("tableRow0");
    // Two ways lead to the choice of game types: closing the hint if it shows, or else opening the
    // choice by its button.
    if (walk.driver().waitFor("gotIt", 2000)) {
        walk.picture("games-help");
        walk.click("gotIt");
    } else if (walk.driver().find("cbtnGameTypes")) {
        walk.click("cbtnGameTypes");
    }
    walk.expectGone("gotIt");
    walk.picture("games-types");
    walk.click("gameType0");
    walk.expect("tableRow0");
    walk.picture("games-full");
    walk.click("tableRow1");
    walk.picture("games-details");
    walk.click("rules");
    walk.picture("games-rules");
    walk.click("gameRules");

    // Ordered just before the switch of mode, whose request is to fail; the try after it is
    // expected to bring rows again.
    walk.order("GameList.GetGames", "error");
    walk.click("switchMode");
    walk.expect("tryAgain");
    walk.picture("games-failed");
    walk.click("tryAgain");
    walk.expect("tableRow0");
    walk.picture("games-practice");
    walk.click("btnBack");
    walk.click("GamesMy");
    walk.expect("statusMessage");
    walk.picture("games-empty");
    walk.click("btnBack");
}

// Waits for the item, pictures the popup and answers it. The item awaited needn't be the button
// tapped: for "quit" it is alertButton1, while alertButton2 is the answer. Waiting until the item
// is gone keeps two popups with the same questionText apart.
void show(Walk& walk, const QString& popup, const QString& item, const QString& answer)
{
    walk.expect(item);
    walk.picture(popup);
    walk.click(answer);
    walk.expectGone(item);
}

void throughThePopups(Walk& walk)
{
    walk.click("menuQuit");
    show(walk, "quit", "alertButton1", "alertButton2");

    // More than half of a new player's chips.
    const auto request = std::make_shared<SendLVO>();
    request->entryFee = 6000;
    Notifier::notify(NotifConst::COMMAND::JOIN_GAME, request);
    show(walk, "join-confirmation", "questionText", "btnClose");

    const auto table = std::make_shared<OnlineGameDTO>();
    table->Name = "Jade Garden";
    table->GameTypeId = Enum::GameType::HK;
    Notifier::notify(NotifConst::COMMAND::SHOW_POPUP,
                     {.med = PopupMediators::RETURN_TO_GAME,
                      .params = QVariant::fromValue(std::make_shared<OnlineGameModel>(table))});
    show(walk, "return-to-game", "questionText", "btnDecline");

    walk.click("GamesFun");
    walk.expect("tableRow0");
    // The games list has to be the active view here, which is why its first row is awaited above:
    // the results of both casts are used without a check.
    auto* games = qobject_cast<GamesList*>(MApplication::instance()->navigator()->activeView());
    const QVariant row = games->rows()->index(0, 0).data(Qt::UserRole);
    const auto& shown = qobject_cast<GameDataRenderer*>(row.value<QObject*>())->data();
    // The popup gets a pair of ids taken from the first row, so it asks about a table that the
    // list really shows.
    GameDataLVO seen;
    seen.roomId = shown->roomID();
    seen.gameId = shown->gameID();
    Notifier::notify(NotifConst::COMMAND::SHOW_POPUP,
                     {.med = PopupMediators::TABLE_INFO, .params = QVariant::fromValue(seen)});
    walk.expect("btnJoin");
    show(walk, "table-info", "questionText", "btnCancel");

    walk.order("Game.Join", "error", 1316);
    walk.click("joinTable0");
    show(walk, "not-enough", "questionText", "btnClose");
    walk.click("btnBack");
}

const Way way("lobby", [](Walk& walk) {
    walk.enterAsGuest();
    throughTheGamesList(walk);
    // The first table is looked at and joined.
    walk.control("lobby=still");
    throughThePopups(walk);
});

}
