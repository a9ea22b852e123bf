/*
 * Plays one fixed deal as a guest, from joining the table to the result board. Flowers come up
 * twice: as a question after the deal, and as a menu on a tile drawn later.
 */
#include "tableplayer.h"

#include "settings/vocabulary/enum.h"

using namespace mj;

namespace {

const Way chinese("chinese", [](Walk& walk) {
    TablePlayer player(walk);
    walk.enterAsGuest();
    walk.control("computers=passive&pace=100&pause=90000&company=200&seat=e&table=RoundsCount:4,TimeLimit:30,"
                 "EntryFee:0"
                 "&east=11 12 13 14 15 16 21 21 21 31 32 61 72&south=17 17 18 19 22 22 23 24 27 34 36 43 51"
                 "&west=17 18 19 19 22 23 23 24 27 34 36 43 52&north=11 18 22 23 25 26 26 28 28 35 35 51 52"
                 "&draws=53 39 38 37 63&replacements=33 41 41");
    player.join(Enum::GameType::CO);
    player.start();
    walk.expect("btn2", 60000);
    walk.picture("how-many-flowers");
    walk.click("btn2");
    player.awaitTurn();
    walk.picture("flowers-replaced");
    player.discard(53);

    // After 53 the draws 39, 38 and 37 go to the other three, so 63 is east's next tile. With 33
    // and 41 for 61 and 72, and the last 41 for 63, the hand is 11 to 16, 21 21 21, 31 32 33 and
    // 41 41.
    player.await("a flower", [] { return TablePlayer::hand().contains(63); });
    player.awaitTurn();
    player.tap(63);
    walk.expect("choice_replaceFlower");
    walk.picture("flower-menu");
    walk.click("choice_replaceFlower");
    player.say("mahjong");
    player.awaitResults();
    walk.picture("won");
    player.leave();
});

}
