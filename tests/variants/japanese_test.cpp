/*
 * Feeds scripted server messages to a client at a Japanese table and checks what it shows, marks,
 * locks, plays as sound and sends back. A test usually deals a hand, plays messages, lets time
 * pass with step where something is delayed, and then reads the table or the moves sent. Tests of
 * coming back fill the snapshot before they call comeBack. In the messages, the last two digits of
 * a tile give its kind, so 15, 215 and 1015 are all of kind 15.
 */
#include "undervariant.h"

#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "support/listener.h"
#include "variants/japanese/japanesetiles.h"
#include "variants/rules/autopasschoices.h"

namespace mj {

namespace {

class Japanese : public UnderVariant
{
protected:
    // Each test starts at an RCR table; those for three players call use again with SM before they
    // deal.
    Japanese() { use<QelGameMediator_RCR>(Variants::RCR); }

    /// The open indicator so many places after the break; 0 for a closed tile.
    int indicatorAt(int place) const
    {
        // Places are counted from the start point of the wall, not from its first index. A place
        // without a tile gives 0 as well.
        const GameTile* tile = space.wallGetTileLinkByIndex(space.wallGetStartPoint() + place);
        return tile && tile->subType() == GTile::SUBTYPE::WALL_DORA ? tile->fullId() : 0;
    }
};

TEST(JapaneseTiles, DoraFollowTheirIndicatorsInRings)
{
    // The rings differ in length: 19 goes back to 11 and 39 to 31, but 43 already goes back to 41,
    // and 54 to 51.
    const std::pair<int, int> cases[] = {{15, 16}, {19, 11}, {39, 31}, {41, 42},
                                         {43, 41}, {53, 54}, {54, 51}};
    for (const auto& [indicator, dora] : cases)
        EXPECT_EQ(JapaneseTiles::doraOf(indicator), dora);
}

TEST_F(Japanese, ClaimsArePassedOnByTheNamesThatTheActionBarGivesThem)
{
    for (const char* locale : {"es_ES", "fr_FR", "ja_JP", "ru_RU", "zh_CN", "zh_TW", "en_US"}) {
        Res::getInstance().setLoadedLang(locale);
        // The choices are built anew after each change of language, so that their labels come from
        // the texts just loaded.
        const auto choices = autoPassChoices(Enum::GameType::SM);
        EXPECT_TRUE(choices[1].label.contains(Res::getValue("Game.Bar.Chi"), Qt::CaseInsensitive)) << locale;
        EXPECT_TRUE(choices[2].label.contains(Res::getValue("Game.Bar.Pon"), Qt::CaseInsensitive)) << locale;
    }
}

TEST_F(Japanese, IndicatorsTurnInTheirPlacesAndMarkTheirDora)
{
    dealt("11^16^25^31");
    play({"DORA_INDICATOR 1015", "DORA_INDICATOR 39", "URA_DORA 24^12"});
    // The two open indicators lie at 5 and 7, and the two of URA_DORA at 4 and 6, each next to its
    // open one.
    EXPECT_EQ((QList<int>{indicatorAt(5), indicatorAt(7), indicatorAt(4), indicatorAt(6)}),
              (QList<int>{1015, 39, 24, 12}));
    // 1015 points to 16, 24 to 25 and 39 to 31. The 12 points to 13, which he doesn't hold, and
    // nothing points to his 11.
    EXPECT_EQ(marked(), (QList<int>{16, 25, 31}));
}

TEST_F(Japanese, ANewRoundWindIsHeardAndNoOther)
{
    Listener speaker;
    const auto heard = [&](const QString& wind) {
        // The list is emptied before each message, so the result holds the sounds of that message
        // alone.
        speaker.files.clear();
        play({"NEW_DEAL_WIND " + wind});
        return speaker.files.join(' ').toStdString();
    };
    enter();
    EXPECT_EQ(heard("e"), "") << "the first deal";
    EXPECT_EQ(heard("e"), "");
    EXPECT_EQ(heard("s"), "Dora");
    // The old mediator must leave the facade before the player comes back with the changed
    // snapshot.
    Notifier::facade().dropMediator(controller->name());
    snapshot->RoundWind = "w";
    comeBack();
    step();
    EXPECT_EQ(view.wind(), "W");
    // The one sound is still that of the south wind, as the list was last emptied before it; the
    // west wind from the snapshot has added none.
    EXPECT_EQ(speaker.files.count("Dora"), 1) << "he has come back to it";
}

// With the setting on, the first indicator is delayed and holds up the moves after it. It is still
// closed at first, is open after 1000 while the moves are paused, and 150 later they run again.
// The second indicator then turns without a wait.
TEST_F(Japanese, TheFirstIndicatorIsLookedAtWhenThePlayerWantsThat)
{
    CoreSettings::GAME.enableWinnerHandAnimation = true;
    dealt();
    play({"DORA_INDICATOR 15"});
    EXPECT_EQ(indicatorAt(5), 0);
    step(1000);
    EXPECT_EQ(indicatorAt(5), 15);
    EXPECT_TRUE(controller->processMovesPaused());
    step(150);
    play({"DORA_INDICATOR 21"});
    EXPECT_EQ(indicatorAt(7), 21);
    EXPECT_FALSE(controller->processMovesPaused());
}

TEST_F(Japanese, RiichiIsDeclaredCountedAndFollowedByADiscard)
{
    dealt();
    play({"SHOW_BETS_COUNTER 1", "SHOW_JM_COUNTER 2", "JM_RENCHAN_CHANGED 3", "101:draws 219",
          "101:may put_tile|mahjong_self|ready"});
    EXPECT_EQ(offered(), "mahjong_self ready");
    // The key sends the declaration, and the server's READY takes the offers away. The discard is
    // a move of its own and must follow.
    view.press(Qt::Key_R);
    play({"101:READY 91"});
    EXPECT_EQ(offered(), "");
    tap(219);
    EXPECT_EQ(sent(), "ready 91, put_tile 219");
    // The counter of bets was set to 1 and his own declaration makes it 2; the other two keep what
    // the server told.
    EXPECT_EQ((QList<int>{view.riichiCounter(), view.jmCounter(), view.renchanCounter()}),
              (QList<int>{2, 2, 3}));
    EXPECT_EQ(space.readyBars().count("s"), 1u);
}

TEST_F(Japanese, BetsAndCountersReturnEvenWhenNobodyIsToMove)
{
    snapshot->BetsTotalCount = 2;
    snapshot->RenchanCounter = 3;
    snapshot->PlayedDeals = 4;
    comeBack();
    step();
    // The number of deals played comes back from the snapshot, but it doesn't tell who deals. That
    // stays unknown until JM_DEALER_CHANGED arrives.
    EXPECT_EQ(view.JM_DealerChanged(), 4);
    EXPECT_FALSE(view.isDealerKnown()) << "one may have dealt several times";
    play({"JM_DEALER_CHANGED 1"});
    EXPECT_TRUE(view.isDealerKnown());
    EXPECT_EQ((QList<int>{view.riichiCounter(), view.renchanCounter()}), (QList<int>{2, 3}));
}

TEST_F(Japanese, AConcealedKongTakesItsTilesThoughTheyAreLocked)
{
    dealt("15^15^1015^39");
    // The numbers laid are not those held: the drawn 215 is not among them. The tiles must be
    // found by their kind, locked or not.
    play({"101:LOCK_TILE 15^15^1015^39", "101:draws 215", "101:says kong_self_concealed",
          "101:lays 15^115^115^1015"});
    // All four of kind 15 are gone, and the 39 that stays reads 839 because it is still locked.
    EXPECT_EQ(hand(), QList<int>{839});
    EXPECT_EQ(seatAt().meldedCount(), 4);
    for (const GameTile* tile : seatAt().meldedArray())
        EXPECT_FALSE(tile->isKong) << "it lies flat";
}

TEST_F(Japanese, AChowThatOnlySwapsATileIsRefused)
{
    // With 13 or 16 thrown, the chow takes 14 and 15 and leaves 13 and 16. Either would only swap
    // the claimed tile for its like or for the other end of the row, so nothing could be
    // discarded.
    dealt("13^14^15^16");
    for (const QString tile : {"13", "16"}) {
        play({"104:throws " + tile, "101:may pass|chow"});
        say("chow");
        EXPECT_EQ(sent(), "");
        play({"104:unclaimed " + tile});
    }
    // One message for each of the two refused tries.
    EXPECT_EQ(view.bubbles.count(Res::getValue("Game.Message.Kuikae")), 2);
}

TEST_F(Japanese, TheTwinOfAClaimedTileIsLockedOnlyIfTheChowIsMade)
{
    dealt("13^14^15^39");
    play({"104:throws 13", "101:may pass|chow"});
    say("chow");
    EXPECT_EQ(sent(), "chow1 13");
    // The pung of another player wins over the chow that he asked for, so his 13 must stay free.
    play({"turn 2", "102:says pung", "102:lays 13^13", "102:claims 613"});
    EXPECT_EQ(hand(), (QList<int>{13, 14, 15, 39}));

    play({"104:throws 13", "101:may pass|chow"});
    say("chow");
    play({"turn 3", "101:says chow", "101:claims 513", "101:lays 14^15"});
    // This time the chow is made, and the 13 left in his hand is locked, shown by the 800 added to
    // it. The lock ends with his next discard.
    EXPECT_EQ(hand(), (QList<int>{39, 813}));
    play({"101:throws 39"});
    EXPECT_EQ(hand(), QList<int>{13});
}

TEST_F(Japanese, ThreePlayersSetTheirNorthsAsideAndHaveNoTwoOfCharacters)
{
    use<QelGameMediator_SM>(Variants::SM);
    dealt("22^29^54^54");
    play({"DORA_INDICATOR 21", "101:draws 254", "101:may put_tile"});
    // The first indicator lies at place 9 here, not at 5 as with RCR.
    EXPECT_EQ(indicatorAt(9), 21);
    // After 21 comes 29, as the kinds between are not in play; the 22 in his hand stays unmarked.
    EXPECT_EQ(marked(), QList<int>{29});
    // A tap on a north sends nothing by itself, since it could be discarded or set aside. The
    // choice in the menu decides.
    tap(254);
    EXPECT_EQ(sent(), "");
    view.raise(GameViewAction::ACT_MENU_SELECTED, "replaceFlower");
    EXPECT_EQ(sent(), "replace_wind 254");
    // The 254 is set aside and replaced by 211, which is thrown. The two norths from the deal are
    // left for the pung.
    play({"101:says replace_wind", "101:lays 254", "101:FROM_DEADWALL_TO_CONCEALED 211", "101:throws 211",
          "101:unclaimed 11", "102:throws 54", "101:says pung", "101:lays 54^54", "101:claims 754"});
    EXPECT_EQ(seatAt().flowerCount(), 1);
    EXPECT_EQ(seatAt().meldedCount(), 3);
    EXPECT_FALSE(drawsFromEnd());
}

TEST_F(Japanese, ANorthTurnsToWhoLooksAtItsHandUntilTheNextDealIsDealt)
{
    use<QelGameMediator_SM>(Variants::SM);
    dealt("41");
    const GameTile* dragon = seatAt().concealedArray().first();
    play({"103:draws 101", "103:says replace_wind", "103:lays 54", "START_SHOW_TILE",
          "103:SHOW_TILE 31^32^33", "END_SHOW_TILE", "END_DEAL"});
    step(2000);
    ASSERT_EQ(seatAt("n").flowerCount(), 1);
    // A reference, so that it follows the tile as it moves; the depth on the next line is a copy
    // to compare with.
    const TilePosition& north = seatAt("n").flowersArray().first()->tile3D.position();
    const double behindTheHand = north.z;
    // The new deal is announced but the table is not yet cleared: the north still lies there and
    // can turn. The dice are what clears it.
    play({"deal 2"});
    Notifier::notify(NotifConst::VIEW::VIEW_HAND, {"n", false});
    step(2000);
    EXPECT_LT(north.z, behindTheHand - Tile3D::HEIGHT);
    EXPECT_TRUE(dragon->tileEffect());
    play({"dice 3523"});
    EXPECT_EQ(seatAt("n").flowerCount(), 0);
    EXPECT_FALSE(dragon->tileEffect()) << "it is dealt again with another face";
}

TEST_F(Japanese, ANorthSetAsideIsFoundByItsKindAndKeepsItsMark)
{
    use<QelGameMediator_SM>(Variants::SM);
    dealt("22^29^54");
    // The 53 makes the north a dora. He holds it as 54 and the server lays it as 2054, so it is
    // found by kind, and the mark goes with it.
    play({"DORA_INDICATOR 53", "101:draws 211", "101:lays 2054"});
    EXPECT_EQ(seatAt().flowerCount(), 1);
    EXPECT_EQ(marked(), QList<int>{54});
    // The tile that replaces the north has not come yet, so the next draw is still from the end.
    EXPECT_TRUE(drawsFromEnd());
}

}

}
