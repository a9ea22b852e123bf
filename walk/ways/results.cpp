/*
 * Follows the results of a deal through their steps: a won deal, a game won for money, a draw and
 * a mahjong that is pictured as false. Each way logs in as a guest, seats itself at a fast table
 * with an ordered wall, and then waits for states of the table's result boards or of the popup.
 * The helpers in front look the popup up anew whenever they need it, and so don't hold on to one
 * that has closed.
 */
#include "controls/frame/mapplication.h"
#include "gamescreen/results/endgamepopup.h"
#include "settings/vocabulary/enum.h"
#include "table/space/spacemobileflex.h"
#include "tableplayer.h"

using namespace mj;

namespace {

const QString quickTable = "computers=passive&pace=100&company=0&intro=0&pause=60000&seat=e";
// Triplets of 11, 14, 17 and 42 with a lone 41, which the ordered draw pairs: mahjong can be said
// on the first turn.
const QString grandHand = "&east=11 11 11 14 14 14 17 17 17 42 42 42 41&draws=41";

// The orders are appended as they are, so they have to begin with an ampersand.
void sitDown(Walk& walk, TablePlayer& player, const QString& orders)
{
    walk.control(quickTable + orders);
    player.join(Enum::GameType::HK);
    player.start();
}

EndGamePopup* shownResults()
{
    // Gives null while no results are shown, which awaitOwnCard relies on to begin waiting before
    // the popup exists.
    for (PopupView* popup : MApplication::instance()->popupLayer()->all())
        if (auto* results = qobject_cast<EndGamePopup*>(popup)) return results;
    return nullptr;
}

void awaitOwnCard(TablePlayer& player, const std::function<bool(const PlayerResults&)>& holds)
{
    player.await("a step of the results",
                 [&] { return shownResults() && holds(*shownResults()->card("s")); });
}

/// As after the last game of one.
void tellWhoHasWonTheTournament(const QStringList& winners)
{
    // Changes the data the popup already has and hands it back through setData. The popup must be
    // open at this point; an empty list takes the winners away again.
    const auto results = shownResults()->dto();
    results->tourWinners = winners;
    shownResults()->setData(results);
}

void aDealIsWon(Walk& walk)
{
    TablePlayer player(walk);
    GameResults& boards = TablePlayer::table().gameResults;
    walk.enterAsGuest();
    sitDown(walk, player, grandHand + "&table=RoundsCount:1");
    player.say("mahjong");
    // The details of the hand come before the points on the own card, so the two waits must keep
    // this order.
    player.await("the hand's details", [&] { return boards.handDetails.visible; });
    walk.picture("winner");
    awaitOwnCard(player, &PlayerResults::showsGain);
    walk.picture("points", 1500);
    walk.expect("btnCloseResults");
    walk.picture("deal-won");
    player.touch(*boards.playerBox("w"));
    walk.picture("other-hand", 2000);
    walk.click("btnOpenWall");
    walk.expectGone("btnOpenWall");
    walk.picture("open-wall", 2000);
    walk.click("btnCloseResults");
    walk.picture("results-again", 2000);
    walk.click("btnCoffeeBreak");
    walk.expectGone("btnCoffeeBreak");
    walk.picture("coffee-break", 2000);
    walk.click("btnChat");
    walk.fill("messageInput", "gg");
    walk.picture("writing");
    walk.click("btnSend");
    walk.picture("talking");
    walk.click("btnCloseResults");
    walk.picture("talking-at-the-table");
    player.leave();
}

void aGameForMoneyIsWon(Walk& walk)
{
    TablePlayer player(walk);
    walk.enterAsGuest();
    walk.control("lobby=still");
    sitDown(walk, player,
            grandHand +
                "&table=RoundsCount:0,IsMoney:true,EntryFee:5,PrizeFund:19,ReplayReserveSeatTimeout:60");
    player.say("mahjong");
    // Waits until the card counts some winnings, since the popup is there before the money is.
    awaitOwnCard(player, [](const PlayerResults& card) { return card.winningsCnt() > 0; });
    walk.picture("money");
    player.awaitPlayAgain();
    walk.picture("game-won", 2000);
    tellWhoHasWonTheTournament({"Ann", "Maximiliane von Hohenzollern", "Old Sparrow of the Northern Hills"});
    walk.picture("tournament-won");
    tellWhoHasWonTheTournament({});
    walk.click("btnChat");
    walk.fill("messageInput", "gg, that was a lovely hand!");
    walk.picture("writing-to-the-lobby");
    walk.click("btnSend");
    walk.picture("sent-to-the-lobby", 100);
    walk.picture("talking-to-the-lobby", 5000);
    walk.click("closeChat");
    player.touch(TablePlayer::table().gameResults.playAgain);
    walk.expect("btnStartGame");
}

void nobodyWins(Walk& walk)
{
    TablePlayer player(walk);
    walk.enterAsGuest();
    // Nothing in this hand makes a triplet or a run, and with length=1 the deal is expected to end
    // in a draw once 39 is thrown.
    sitDown(walk, player, "&east=11 12 14 15 17 18 21 22 24 25 27 33 33&draws=39&length=1");
    player.discard(39);
    walk.expect("btnCloseResults", 30000);
    walk.picture("draw");
    walk.click("btnCloseResults");
    walk.picture("closed");
    player.leave();

    // Complete in form: 11 12 13, 14 15 16, 21 21 21, 31 32 33 and a pair of 39. The table,
    // however, is ordered with DeclarePoints:64, and the picture is of a false mahjong.
    sitDown(walk, player, "&east=11 12 13 14 15 16 21 21 21 31 32 33 39&draws=39&table=DeclarePoints:64");
    player.say("mahjong");
    walk.expect("btnCloseResults", 30000);
    walk.picture("false-mahjong");
}

const Way resultsWay("results", aDealIsWon, {.devices = "phone long tablet"});
const Way gameWonWay("gamewon", aGameForMoneyIsWon, {.devices = "phone long tablet"});
const Way noWinnerWay("nowinner", nobodyWins, {.devices = "phone long tablet"});

}
