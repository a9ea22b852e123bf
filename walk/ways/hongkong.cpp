/*
 * Plays a prepared deal to the win, then looks at the results, starts another game at the same
 * table and ends with a practice game. The user's settings must have arrived before sorting is
 * turned off, and that must happen before the deal, or the tiles couldn't be dragged. Each discard
 * and claim follows the fixed list of draws, so one different answer would lead the deal
 * elsewhere.
 */
#include "tableplayer.h"

#include "session/user/userproxy.h"
#include "settings/vocabulary/enum.h"
#include "table/space/spacemobileflex.h"

using namespace mj;

namespace {

/// One deal. The player is east; the computers throw what they draw, and that is what his hand needs.
constexpr auto firstGame =
    "computers=passive&pace=100&company=200&seat=e&table=RoundsCount:0,TimeLimit:30,EntryFee:0"
    "&east=41 15 25 11 54 32 14 53 31 25 12 41 33"
    "&south=17 17 18 19 21 21 22 24 27 34 36 43 51"
    "&west=17 18 19 19 21 22 23 24 27 34 36 43 52"
    "&north=11 18 22 23 23 26 26 28 28 35 35 51 52"
    "&draws=29 25 37 38 13 41 39 39 61 16&replacements=27";

/// Only then can tiles be dragged.
void turnAutomaticSortingOff()
{
    // The caller has waited for playerInfo(), which is used here without a check.
    const auto user = Notifier::need<UserProxy>();
    // The language may just be on its way to the account, in the settings that are held.
    const auto settings = user->playerInfo()->settings()->clone();
    settings->setTileAutoSort(false);
    user->updateSettings(user->sessionKey(), settings);
}

void sortTheHand(Walk& walk, TablePlayer& player)
{
    const auto isInOrder = [] {
        const QList<int> hand = TablePlayer::hand();
        // The last tile is left out, because the drawn one stands apart: 29 stays behind 54 in a
        // sorted hand.
        return hand.first() == 11 && std::is_sorted(hand.begin(), hand.end() - 1);
    };
    player.drag(54, 41);
    // 41 is the first tile dealt, so 54 dropped on it must end at place 0 or 1.
    player.await("the dragged tile", [] { return TablePlayer::hand().indexOf(54) < 2; });
    walk.click("rightMenu");
    walk.picture("menu");
    walk.click("rlm_sort");
    player.await("a sorted hand", isInOrder);
}

void playToTheWin(Walk& walk, TablePlayer& player)
{
    player.awaitTurn();
    walk.picture("dealt");
    sortTheHand(walk, player);
    player.discard(29);

    player.awaitWord("pung");
    walk.picture("pung-offered");
    player.say("pung");
    player.discard(54);

    // North throws 13, which fits 11 12, 12 14 and 14 15. The chow must use up 11 and 12, because
    // 14 15 wait for the 16 that wins.
    player.say("chow");
    walk.expect("chow3");
    walk.picture("chow-chooser");
    walk.click("chow3");
    player.discard(53);

    player.awaitWord("pung");
    // The two 41 are the pair of the winning hand, so a pung would break it.
    player.say("pass");
    player.awaitTurn();
    walk.picture("melds-and-flower");
    // The draw was the flower 61, and 27 is its replacement.
    player.discard(27);

    player.awaitWord("mahjong");
    walk.picture("mahjong-offered");
    walk.driver().renewGraphics();
    walk.picture("with-new-graphics");
    // Scaling down to one pixel gives the average colour; a lightness under 40 of 255 means that
    // the table was not drawn again.
    const QImage average =
        walk.driver().picture().scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    if (average.pixelColor(0, 0).lightness() < 40) walk.fail("the table is black");
    // Kept because the later sizes are reckoned from the full window, which is also restored
    // before the claim.
    const QSize whole = walk.driver().window().size();
    walk.driver().resize({whole.width(), whole.height() * 9 / 10});
    walk.picture("above-a-task-bar");
    walk.driver().resize({whole.width() / 2, whole.height()});
    walk.picture("half-the-screen");
    walk.click("leftMenu");
    walk.picture("half-the-screens-menu");
    walk.driver().resize(whole);
    player.say("mahjong");
}

const Way hongKong("hongkong", [](Walk& walk) {
    TablePlayer player(walk);
    walk.enterAsGuest();
    player.await("the user's settings", [] { return bool(Notifier::need<UserProxy>()->playerInfo()); });
    turnAutomaticSortingOff();
    walk.control(firstGame);
    player.join(Enum::GameType::HK);
    walk.picture("waiting-room");
    player.start();
    playToTheWin(walk, player);

    player.awaitResults();
    player.awaitPlayAgain();
    walk.picture("won");
    player.touch(*TablePlayer::table().gameResults.playerBox("e"));
    player.await("the turn of the table", [] { return TablePlayer::table().playerViewedSide() == "e"; });
    player.awaitResults();
    walk.picture("the-discarders-result");
    walk.control("seat=e");
    player.touch(TablePlayer::table().gameResults.playAgain);
    player.start();
    player.awaitTurn();
    walk.picture("again");
    player.leave();
    player.practise(Enum::GameType::HK);
    walk.picture("practice");
});

}
