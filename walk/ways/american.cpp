/*
 * Walks through an American game: the passing of tiles before play, the defining and redeeming of
 * a joker, and the calling of a dead hand. The server is told the hands and draws beforehand, so
 * the steps can name exact tiles. The parts have to run in this order, because each relies on the
 * hand and the melds that the one before has left.
 */
#include "tableplayer.h"

#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/tiles.h"
#include "table/space/spacemobileflex.h"

using namespace mj;

namespace {

/// The kind of which the next player melds a pung with a joker, and that joker.
constexpr int wanted = 11;
// That is 411: the hundreds mark a joker, the lower digits the kind it stands for. The 443 in
// theJokers() is built alike, for kind 43.
constexpr int jokerInTheMeld = 400 + wanted;

void pass(Walk& walk, TablePlayer& player, int count, const QString& picture)
{
    walk.expect("charlestoneText", 60000);
    QList<int> spare = TablePlayer::hand();
    // Both wanted tiles have to survive the passing: one is discarded for the next player's pung,
    // the other is later exchanged for the joker in it.
    spare.removeIf([](int kind) { return kind == wanted || kind == Tiles::JOKER; });
    // One tile of a kind is tapped at most once. Only neighbours are compared, so equal kinds have
    // to stand together in the hand. For the hand dealt below, in that order, the first pass gives
    // 14, 17 and 22.
    spare.erase(std::unique(spare.begin(), spare.end()), spare.end());
    for (const int kind : spare.mid(0, count))
        player.tap(kind);
    walk.picture(picture);
    walk.click("btnPut");
    walk.expectGone("charlestoneText");
}

void answer(Walk& walk, const QString& button, const QString& picture)
{
    walk.expect(button, 60000);
    walk.picture(picture);
    walk.click(button);
    walk.expectGone(button);
}

void theCharleston(Walk& walk, TablePlayer& player)
{
    pass(walk, player, 3, "pass-right");
    player.await("the tiles in the middle", [] { return TablePlayer::table().southMeldedCount() == 3; });
    walk.picture("arrows");
    pass(walk, player, 3, "pass-across");
    pass(walk, player, 1, "pass-left-blind");
    // The second round is declined, and the next answer offers two tiles; the count of the last
    // pass has to agree with that button.
    answer(walk, "btnNo", "second-charleston");
    answer(walk, "btn2", "how-many-across");
    pass(walk, player, 2, "last-pass");
}

void theJokers(Walk& walk, TablePlayer& player)
{
    player.awaitTurn();
    player.tap(Tiles::JOKER);
    answer(walk, "choice_defineJoker", "joker-menu");
    answer(walk, "cell43", "define-joker");
    player.await("the defined joker",
                 [] { return TablePlayer::table().getPlayerBySide("s")->getConcealedTileByFullID(443); });
    walk.picture("joker-defined");

    // The order has to reach the server before the discard it reacts to. The query names seats by
    // wind, the table by side of the screen: the player sits at the server's "e" and at the
    // table's "s", so this opponent's meld appears at the table's "e".
    walk.control("move=s pung");
    player.discard(wanted);
    player.await("the pung", [] { return TablePlayer::table().getMeldedTileByFullId("e", jokerInTheMeld); });
    player.passUntilMyTurn();
    walk.picture("joker-in-a-meld");
    // Tapping the joker in the meld trades the remaining tile of the wanted kind for it, and the
    // joker arrives in the own hand.
    player.tapMelded("e", jokerInTheMeld);
    player.await("the joker", [] {
        return TablePlayer::table().getPlayerBySide("s")->getConcealedTileByFullID(Tiles::JOKER);
    });
    player.awaitTurn();
    walk.picture("joker-redeemed");
}

void aDeadHand(Walk& walk, TablePlayer& player)
{
    player.tapMelded("e", wanted, 2);
    answer(walk, "btnYes", "call-dead-hand");
    walk.expect("toastText");
    walk.picture("dead-hand");
}

const Way american("american", [](Walk& walk) {
    TablePlayer player(walk);
    walk.enterAsGuest();
    // South is dealt a single 11, so after the discard it has only two and needs a joker for the
    // pung.
    walk.control("computers=passive&pace=100&company=200&seat=e&table=RoundsCount:4,TimeLimit:30,EntryFee:0"
                 "&east=11 11 14 17 22 25 28 33 36 39 42 61 81&south=11 81 12 13 15 16 18 19 21 23 24 26 27"
                 "&west=12 13 15 16 18 19 21 23 24 26 27 29 31&north=29 31 32 32 34 34 35 37 38 41 51 52 53"
                 "&draws=54 54 54 53 52");
    player.join(Enum::GameType::AM);
    player.start();
    theCharleston(walk, player);
    theJokers(walk, player);
    aDeadHand(walk, player);
    player.leave();
});

}
