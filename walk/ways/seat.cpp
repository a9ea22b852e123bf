/*
 * Follows one player from the registration for a cup to the loss of a seat, picturing the
 * questions that cross his way. He waits at an ordinary table, is called to a tournament round
 * during his move, takes that seat, leaves the round and at last lets his time run out. The scenes
 * form one chain on a shared TablePlayer: each begins where the one before has left the client, so
 * they can't be reordered or run alone.
 */
#include "controls/frame/mapplication.h"
#include "settings/vocabulary/enum.h"
#include "tableplayer.h"

using namespace mj;

namespace {

void registerForTheCup(Walk& walk)
{
    walk.click("Tournaments");
    walk.click("tourTab1");
    walk.click("register Lantern Cup");
    walk.expect("unregister Lantern Cup");
    // The toast has to be gone before the way back, or it could still lie over the next pictures.
    walk.expectGone("toastText");
    MApplication::instance()->backKeyPressed();
}

void onTheWay(Walk& walk, TablePlayer& player)
{
    // Holds back the reply to the join, so that there is time to picture "joining".
    walk.order("Game.Join", "delay", 4000);
    walk.control(
        "computers=passive&pace=300&intro=0&table=EntryFee:500,TimeLimit:20&seat=e&draws=29 25 26 27");
    walk.click("GamesFun");
    walk.expect("tableRow0");
    if (walk.driver().waitFor("gotIt", 2000)) walk.click("gotIt");
    walk.expectGone("gotIt");
    // The choice of rules drops down at first.
    if (walk.driver().waitFor("typesList", 2000)) walk.click("gameType10");
    walk.expectGone("typesList");
    walk.click("joinTable0");
    walk.picture("joining");
    player.await("the table", [] { return TablePlayer::controller(); });
    if (walk.driver().waitFor("closeTips", 5000)) walk.click("closeTips");
    walk.expectGone("ruleTips");
    walk.click("btnLeave");
    walk.expect("btnYes");
    walk.picture("leave-the-waiting-room");
    // Answers no, because the next scene needs him still seated here.
    walk.click("btnNo");
}

void calledToARound(Walk& walk, TablePlayer& player)
{
    player.start();
    player.awaitTurn();
    walk.control("announce=round");
    // Gives the call time to arrive: looking for the button at once would prove nothing. It has to
    // stay hidden during his own move and to appear after the discard of 29.
    walk.wait(3000);
    if (walk.driver().find("btnJoin")) walk.fail("the round hides the own move");
    walk.picture("own-move");
    player.discard(29);
    walk.expect("btnJoin");
    walk.picture("called-to-a-round");
    walk.order("Tournament.TakeSeat", "delay", 4000);
    walk.control("company=4000");
    walk.click("btnJoin");
    walk.wait(500);
    walk.picture("taking-the-seat");
    walk.expect("waitingUser0");
    walk.picture("at-the-round");
}

/// The question of the waiting room ends with it.
void theGameBegins(Walk& walk, TablePlayer& player)
{
    // The question is opened and left unanswered on purpose, so that the start of the round has to
    // take it away.
    walk.click("btnLeave");
    walk.expect("btnYes");
    walk.picture("leave-the-rounds-waiting-room");
    // The dealt hand has 13 tiles, and one more for whoever has already drawn, hence "at least".
    player.await("the hands", [] { return TablePlayer::hand().size() >= 13; });
    walk.expectGone("btnYes");
    walk.picture("the-round-begins");
    walk.click("rightMenu");
    walk.click("rlm_leave");
    walk.expect("btnYes");
    walk.picture("leave-the-round");
    walk.click("btnYes");
    player.await("the lobby", [] { return !TablePlayer::controller(); });
}

void fallsAsleep(Walk& walk, TablePlayer& player)
{
    walk.click("btnBack");
    walk.expect("btnAgree");
    walk.picture("way-back");
    walk.click("btnDecline");
    walk.expectGone("btnDecline");
    // With TimeLimit:2 and no move made after the start, the wait below is for the alert that his
    // seat is lost; it gets a generous limit.
    walk.control("company=700&table=TimeLimit:2&seat=e");
    player.join(Enum::GameType::HK);
    player.start();
    walk.expect("alertButton4", 180000);
    walk.picture("seat-lost");
}

const Way way("seat",
              [](Walk& walk) {
                  walk.enterAsGuest();
                  walk.control("lobby=still");
                  TablePlayer player(walk);
                  registerForTheCup(walk);
                  onTheWay(walk, player);
                  calledToARound(walk, player);
                  theGameBegins(walk, player);
                  fallsAsleep(walk, player);
              },
              {.devices = "phone"});

}
