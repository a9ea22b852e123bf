/*
 * Takes the same tour of the main screens in Russian, French and Japanese on a phone. The tour
 * starts at the login, goes through settings, cashier, tournaments and games, and ends with a
 * short deal that is won on the first draw. The lobby part has to come first, since it does the
 * guest login that the deal relies on.
 */
#include "settings/vocabulary/enum.h"
#include "tableplayer.h"

using namespace mj;

namespace {

void throughTheAccount(Walk& walk)
{
    walk.click("menuSettings");
    for (const QString page : {"basic", "game", "audio", "notifications", "myinfo"}) {
        walk.click("tab_" + page);
        walk.picture("settings-" + page, 100);
    }
    walk.click("btnBack");
    // Waits until the settings have gone, so that the next click doesn't land on a screen that is
    // still closing.
    walk.expectGone("tab_basic");

    walk.click("cashier");
    walk.expect("offerBanner");
    walk.picture("cashier", 300);
    walk.click("cashierTab2");
    walk.picture("memberships", 100);
    walk.click("btnBack");
    walk.expectGone("cashierNote");
}

void acrossTheLobby(Walk& walk)
{
    walk.expect("submitLogin");
    walk.expectGone("splash");
    walk.picture("login", 300);
    walk.enterAsGuest();
    walk.control("lobby=still");
    walk.expect("lobbyName");
    walk.picture("lobby", 300);
    throughTheAccount(walk);

    walk.click("Tournaments");
    walk.click("tourTab1");
    walk.expect("register Lantern Cup");
    walk.picture("tournaments", 300);
    walk.click("btnBack");

    walk.click("GamesFun");
    walk.expect("tableRow0");
    // The hint may or may not come up, so its absence is no failure; the expectGone after it holds
    // in both cases.
    if (walk.driver().waitFor("gotIt", 2000)) walk.click("gotIt");
    walk.expectGone("gotIt");
    walk.picture("game-types", 300);
    if (walk.driver().find("typesList")) walk.click("cbtnGameTypes");
    walk.picture("games", 300);
}

void aShortDeal(Walk& walk)
{
    TablePlayer player(walk);
    // Four triplets, 11, 14, 17 and 42, and a lone 41: the ordered draw 41 completes the hand at
    // once, and with RoundsCount:1 one deal is enough to reach the results.
    walk.control("computers=passive&pace=100&company=0&intro=0&pause=60000&seat=e&table=RoundsCount:1"
                 "&east=11 11 11 14 14 14 17 17 17 42 42 42 41&draws=41");
    player.join(Enum::GameType::HK);
    walk.expect("closeTips");
    walk.picture("rule-tips", 300);
    walk.click("closeTips");
    walk.expectGone("ruleTips");
    walk.picture("waiting-room", 300);
    player.start();
    player.awaitWord("mahjong");
    walk.picture("table", 300);
    player.say("mahjong");
    walk.expect("btnCloseResults", 60000);
    walk.picture("results", 300);
}

void theMainScreens(Walk& walk)
{
    acrossTheLobby(walk);
    aShortDeal(walk);
}

// The longest words and the densest signs, where there is the least room.
const Way inRussian("languages-ru", theMainScreens, {.devices = "phone", .language = "ru"});
const Way inFrench("languages-fr", theMainScreens, {.devices = "phone", .language = "fr"});
const Way inJapanese("languages-ja", theMainScreens, {.devices = "phone", .language = "ja"});

}
