/*
 * Leads a guest through the tournament screens and takes pictures of their states on the way:
 * lists and registration, then an official tournament as a spectator, then a table that is won.
 * The server's answers are bent with `order` and the games arranged with `control`, in each case
 * before the click that depends on them. The three parts share one window, and the later two start
 * from the tabs that the first one opened.
 */
#include "tableplayer.h"
#include "walk.h"

namespace {

// Thirteen tiles that lack one: the runs 11 to 13, 14 to 16 and 31 to 33, three of 21, and a
// single 41. The draw of 41 makes the pair.
constexpr char winningHand[] = "east=11 12 13 14 15 16 21 21 21 31 32 33 41&draws=41";

void throughTheTabs(Walk& walk)
{
    walk.order("TournamentList.GetPlaying", "error");
    walk.click("Tournaments");
    walk.expect("list_failed");
    walk.picture("failed");
    // The delay holds the loading state long enough to be seen and pictured.
    walk.order("TournamentList.GetPlaying", "delay", 1500);
    walk.click("tryAgain");
    walk.expect("list_loading");
    walk.picture("busy");
    walk.click("tourTab4");
    walk.expect("list_empty");
    walk.picture("none-of-mine");

    walk.click("tourTab1");
    walk.order("Tournament.OfficialRegister", "error");
    walk.click("register Lantern Cup");
    walk.expect("alertButton4");
    walk.picture("not-registered");
    walk.click("alertButton4");
    // An old toast would otherwise get into the pictures that follow.
    walk.expectGone("toastText");
    walk.order("Tournament.OfficialRegister", "delay", 3000);
    walk.click("register Lantern Cup");
    walk.picture("registering");
    walk.expect("unregister Lantern Cup");
    walk.picture("registered");
    walk.expectGone("toastText");
    walk.click("unregister Lantern Cup");
    walk.expect("register Lantern Cup");
    walk.expectGone("toastText");
}

void watchAnOfficialOne(Walk& walk)
{
    TablePlayer spectator(walk);
    walk.click("tourTab2");
    walk.click("join River Trophy");
    walk.expect("tourTable0");
    walk.picture("official");
    walk.click("cbtnRoundsList");
    walk.picture("rounds");
    walk.click("cbtnRoundsList1");
    walk.expect("startTimerBox");
    walk.picture("round-to-come");
    walk.click("cbtnRoundsList");
    walk.click("cbtnRoundsList0");
    walk.click("tourTable1");
    walk.expect("btnWatch");
    walk.picture("table-to-watch");
    walk.order("Game.Watch", "delay", 3000);
    walk.click("btnWatch");
    walk.picture("on-the-way");
    // An open table isn't enough, as the tiles are dealt later; thirteen make a full hand.
    spectator.await("the hands",
                    [] { return TablePlayer::controller() && TablePlayer::hand().size() >= 13; });
    walk.picture("watching");
    walk.click("btnLeave");
    // Leaving may ask for a confirmation or not, and both ways are accepted.
    if (walk.driver().waitFor("btnYes", 1500)) walk.click("btnYes");
}

void winARound(Walk& walk)
{
    TablePlayer player(walk);
    walk.click("tourTab0");
    walk.expect("join Tea House Table");
    walk.picture("sit-and-go");
    walk.click("join Tea House Table");
    walk.expect("tourTable0");
    walk.picture("simple");
    walk.click("tourTable0");
    walk.expect("btnJoin");
    walk.picture("table-to-join");
    walk.control(QString("company=1500&pause=9000&intro=0&seat=e&table=RoundsCount:0&") + winningHand);
    walk.click("btnJoin");
    // No wait for the turn is needed, because `say` itself waits until the word is offered.
    player.say("mahjong");
    player.awaitResults();
    walk.picture("result");

    // Keeps the other seats empty, so that the second waiting room stays for its picture. Company
    // is let in again below, and the deal follows.
    walk.control("company=never");
    walk.expect("btnJoin", 60000);
    walk.picture("next-round");
    walk.click("btnJoin");
    walk.expect("waitingUser0");
    walk.picture("second-round");
    walk.control("company=1000");
    player.await("the hands", [] { return TablePlayer::hand().size() >= 13; });
}

const Way way("tournaments", [](Walk& walk) {
    walk.enterAsGuest();
    walk.control("lobby=still");
    throughTheTabs(walk);
    watchAnOfficialOne(walk);
    winARound(walk);
});

}
