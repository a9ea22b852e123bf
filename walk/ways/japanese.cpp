/*
 * Plays three deals under Japanese rule sets and pictures what those rules add to the table. One
 * guest login and one TablePlayer serve the scenes in turn; each sits down with a wall of its own
 * and leaves at the end, so the next can join another game type. The tiles ordered for a wall and
 * those later awaited or discarded must be changed together.
 */
#include "tableplayer.h"

#include "settings/config/coresettings.h"
#include "settings/vocabulary/enum.h"
#include "table/space/spacemobileflex.h"

using namespace mj;

namespace {

void sitDown(Walk& walk, TablePlayer& player, int gameType, const QString& wall)
{
    walk.control("computers=passive&pace=100&pause=90000&company=200&seat=e&table=RoundsCount:4,TimeLimit:30,"
                 "EntryFee:0&" +
                 wall);
    player.join(gameType);
    player.start();
}

void riichiAndTsumo(Walk& walk, TablePlayer& player)
{
    CoreSettings::GAME.enableWinnerHandAnimation = true;
    // The hand holds 11 12 13, 14 15 16, 21 21 21, 31 32 33 and a lone 41. The first draw, 52,
    // goes out with the riichi, and the fifth, 41, makes the pair.
    sitDown(walk, player, Enum::GameType::RCR,
            "east=11 12 13 14 15 16 21 21 21 31 32 33 41&draws=52 39 38 37 41&dora=29&ura=12");
    player.await("the dora", [] {
        const auto& tiles = TablePlayer::table().wall.allTiles();
        return std::any_of(tiles.begin(), tiles.end(),
                           [](const GameTile* tile) { return tile->subType() == GTile::SUBTYPE::WALL_DORA; });
    });
    walk.picture("dora", 650);
    CoreSettings::GAME.enableWinnerHandAnimation = false;
    player.awaitWord("ready");
    walk.picture("riichi-offered");
    player.say("ready");
    player.await("the riichi stick", [] { return !TablePlayer::table().readyBars().empty(); });
    walk.picture("riichi");
    player.discard(52);
    player.awaitWord("mahjong_self");
    walk.picture("tsumo-offered");
    player.say("mahjong_self");
    player.awaitResults();
    walk.picture("tsumo");
    player.leave();
}

void aKongAndItsDora(Walk& walk, TablePlayer& player)
{
    sitDown(walk, player, Enum::GameType::JM,
            "east=11 11 11 14 17 22 25 28 33 36 39 42 53&draws=11&replacements=43&dora=21 32");
    player.say("kong");
    // 43 isn't in the starting hand, so its arrival shows that the kong of four 11s has been
    // carried out.
    player.await("the replacement", [] { return TablePlayer::hand().contains(43); });
    player.discard(43);
    walk.picture("kong");
    player.leave();
}

void aNorthSetAside(Walk& walk, TablePlayer& player)
{
    sitDown(walk, player, Enum::GameType::SM,
            "east=11 13 14 17 21 29 33 36 38 39 42 53 54&draws=19&replacements=43");
    player.awaitTurn();
    player.tap(54);
    walk.expect("choice_replaceFlower");
    walk.picture("north-menu");
    walk.click("choice_replaceFlower");
    player.await("the replacement", [] { return TablePlayer::hand().contains(43); });
    walk.picture("north-aside");
    player.discard(43);
    player.leave();
}

const Way japanese("japanese", [](Walk& walk) {
    TablePlayer player(walk);
    walk.enterAsGuest();
    riichiAndTsumo(walk, player);
    aKongAndItsDora(walk, player);
    aNorthSetAside(walk, player);
});

}
