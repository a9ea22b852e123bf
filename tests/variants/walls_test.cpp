#include "undervariant.h"

#include "settings/vocabulary/mconst.h"

namespace mj {

namespace {

using Walls = UnderVariant;

TEST(VariantRules, BreakTheWallWhereTheDiceSay)
{
    using namespace Variants;
    const struct {
        const VariantRules& rules;
        int length;
        const char *dealer, *dice;
        int place;
    } cases[] = {{HK, 17, "s", "345", 10},   {HK, 17, "w", "222", 56}, {HK, 17, "e", "1236", 124},
                 {WS, 17, "n", "666", 134},  {HK, 18, "n", "666", 0},  {HK, 18, "e", "111", 30},
                 {EC, 17, "w", "3646", 132}, {RCR, 17, "w", "36", 16}, {AM, 19, "e", "1266", 108}};
    for (const auto& one : cases)
        EXPECT_EQ(one.rules.startPoint(one.length, one.dealer, one.dice), one.place)
            << one.rules.label << one.dice;
}

TEST_F(Walls, AreBuiltStepByStepAndSweptBeforeTheNextDeal)
{
    using namespace NotifConst;
    use(Variants::HK);
    enter();
    Heard heard({NotifConst::GAME::COLLECTING_GAME_TILES, MEDIATOR::GAME_INTRO_CREATE_WALL,
                 MEDIATOR::GAME_INTRO_CREATE_DEAD_WALL, MEDIATOR::INTRO_FINISHED});
    play({"deal 1", "dice 345"});
    step(2900);
    EXPECT_EQ(heard.all().size(), 1);
    EXPECT_EQ(space.wallGetStartPoint(), 10);
    step(450);
    EXPECT_EQ(heard.all().size(), 3);
    heard.take();

    play({"101:draws 11", "END_DEAL", "deal 2", "dice 111"});
    EXPECT_EQ(heard.take(), "COLLECTING_GAME_TILES");
    play({"101:draws 12"});
    EXPECT_EQ(heard.all().size(), 3);
    EXPECT_EQ(hand(), QList<int>{12});
}

TEST_F(Walls, GiveOneReplacementFromTheirEnd)
{
    use(Variants::HK);
    settings->Flowers = true;
    dealt("11^61");
    const std::pair<QStringList, bool> cases[] = {
        {{"102:says kong_self_prom"}, true},
        {{"102:says kong_self"}, false},
        {{"102:FROM_WALL_TO_MELDED 62"}, true},
        {{"101:lays 61"}, false},
        {{"102:FROM_WALL_TO_MELDED 63", "102:FROM_DEADWALL_TO_CONCEALED 101"}, false},
        {{"102:says kong", "deal 2", "dice 123", "turn 1"}, false}};
    for (const auto& [before, isFromEnd] : cases) {
        play(before);
        EXPECT_EQ(drawsFromEnd(), isFromEnd) << before.first().toStdString();
        EXPECT_FALSE(drawsFromEnd());
    }
}

TEST_F(Walls, HongKongMarksDragonsTheWindsThatCountAndTheOwnFlower)
{
    use(Variants::HK);
    settings->Flowers = true;
    enter();
    play({"deal 1", "101:sits s", "102:sits w", "103:sits n", "104:sits e", "NEW_DEAL_WIND e", "dice 123",
          "101:draws 11^41^51^52^53", "101:FROM_WALL_TO_MELDED 61", "101:FROM_DEADWALL_TO_MELDED 72",
          "102:FROM_WALL_TO_MELDED 62^63", "104:draws 101^101", "104:lays 61"});
    EXPECT_EQ(seatAt().getTileFlowerIdList().size(), 2);
    EXPECT_EQ(marked(), (QList<int>{41, 51, 52, 72}));
    EXPECT_EQ(marked("e"), QList<int>{63});
    EXPECT_EQ(marked("w"), QList<int>{61}) << "laid from the hand";
    play({"deal 2", "101:sits e", "102:sits s", "103:sits w", "104:sits n", "NEW_DEAL_WIND e", "dice 123",
          "101:draws 11^41^51^52^53"});
    EXPECT_EQ(marked(), (QList<int>{41, 51})) << "those of the last deal's winds are gone";
}

TEST_F(Walls, HongKongMarksTheOwnWindAlsoWhenNobodyAnnouncesIt)
{
    use(Variants::HK);
    dealt("11^51^52");
    EXPECT_EQ(marked(), QList<int>{51});
    Notifier::facade().dropMediator(controller->name());
    lies(Ann, 51, "concealed");
    lies(Ann, 52, "concealed");
    comeBack();
    step();
    EXPECT_EQ(marked(), QList<int>{51});
}

TEST_F(Walls, OweNothingForAFlowerThatLayThereBefore)
{
    use(Variants::HK);
    settings->Flowers = true;
    lies(Bob, 61, "melded");
    lies(Ann, 11, "concealed");
    lies(Bob, 62, "melded");
    comeBack();
    step();
    EXPECT_EQ(space.wallGetCurrentPos(), (space.wallGetStartPoint() - 2 + 144) % 144);
    EXPECT_FALSE(drawsFromEnd());
}

TEST_F(Walls, ALeafTakesOnlyAGameScreenAndTakesItOnce)
{
    QelGameView screen;
    View other;
    settings->AutoPassMode = 2;
    makeController = [] { return std::make_shared<MobileGameMediator_TW>(); };
    open();
    Notifier::notify(MConst::NAVIGATION::VIEW_ADDED, &other);
    EXPECT_FALSE(controller->gameTable);
    Notifier::notify(MConst::NAVIGATION::VIEW_ADDED, &screen);
    Notifier::notify(MConst::NAVIGATION::VIEW_ADDED, &screen);
    EXPECT_EQ(controller->gameTable->wall.allTiles().size(), 136);
    screen.resized(700, 500);
    EXPECT_EQ(controller->gameTable->viewRect().size(), QSizeF(700, 500)) << "the table follows its window";
    EXPECT_EQ(screen.autoPassOptions().size(), 4);
    EXPECT_EQ(screen.autoPassOption(), 2);
    screen.dispatch(ActionEvent(ActionEvent::ACTION, GameViewAction::AUTO_MOVE_OPTION_CHANGED, 1));
    EXPECT_EQ(server.count("Game.ChangeAutoPassMode"), 1);
    Notifier::facade().dropMediator(controller->name());
}

/// Chinese Official.
class Flowers : public UnderVariant
{
protected:
    Flowers()
    {
        use<QelGameMediator_CO>(Variants::CO);
        settings->Flowers = true;
        enter();
        play({"deal 1", "dice 1234", "101:draws 11^61^72", "102:draws 101"});
    }
};

TEST_F(Flowers, AreCountedByThePlayerWhoIsNamed)
{
    play({"101:REPLACE_FLOWERS start", "101:REPLACE_FLOWERS_SIDE repeat"});
    EXPECT_EQ(view.dialog, "flowers 2") << "the dealer is meant";
    play({"101:REPLACE_FLOWERS_SIDE e"});
    EXPECT_EQ(view.dialog, "flowers 2");
    EXPECT_EQ(view.story(), "move s mine 90");
    tap(11);
    view.raise(GameViewAction::REPLACE_FLOWERS, QVariantMap{{"action", "replaceFlowers"}, {"value", 1}});
    EXPECT_EQ(server.calls().last().arguments.last().toInt(), 1);
    EXPECT_EQ(sent(), "");
    play({"101:FLOWERS_COUNT 1", "101:REPLACE_FLOWER", "101:lays 61"});
    EXPECT_TRUE(drawsFromEnd("101:draws 215"));
    play({"101:REPLACE_FLOWERS_SIDE repeat"});
    EXPECT_EQ(view.dialog, "flowers 1");
    // The last answer's own answer may still be on its way.
    server.keepSilent("Game.ReplaceFlowers", 1);
    view.raise(GameViewAction::REPLACE_FLOWERS, QVariantMap{{"action", "replaceFlowers"}, {"value", 1}});
    play({"101:REPLACE_FLOWERS_SIDE repeat"});
    view.raise(GameViewAction::REPLACE_FLOWERS, QVariantMap{{"action", "replaceFlowers"}, {"value", 0}});
    EXPECT_EQ(server.calls().last().arguments.last().toInt(), 0);
    play({"102:REPLACE_FLOWERS_SIDE s"});
    EXPECT_EQ(view.dialog, "");
    EXPECT_EQ(view.hints.keys(), QStringList{"e"});
    const QString finished = Res::getValue("Game.Message.FlowersReplacingFinished");
    play({"REPLACE_FLOWERS end"});
    EXPECT_TRUE(view.bubbles.contains(finished));
    play({"REPLACE_FLOWERS start", "REPLACE_FLOWERS end"});
    EXPECT_FALSE(view.bubbles.contains(finished)) << "nobody was asked";
}

TEST_F(Flowers, LeaveTheFirstPlayerOfEachDealTheTimeForANewHand)
{
    play({"101:REPLACE_FLOWERS start", "101:REPLACE_FLOWERS_SIDE e", "101:FLOWERS_COUNT 2",
          "102:REPLACE_FLOWERS_SIDE s", "REPLACE_FLOWERS end", "USER_ID_MOVE_NOW 101", "deal 2", "dice 1234",
          "101:draws 11^61", "102:draws 101"});
    view.story();
    play({"101:REPLACE_FLOWERS start", "101:REPLACE_FLOWERS_SIDE e"});
    EXPECT_EQ(view.story(), "move s mine 100");
    play({"101:FLOWERS_COUNT 1", "101:REPLACE_FLOWERS_SIDE repeat"});
    EXPECT_EQ(view.story(), "move s mine 10");
}

TEST_F(Flowers, AreAskedForAgainWhenTheCountWasLost)
{
    play({"101:REPLACE_FLOWERS start", "101:REPLACE_FLOWERS_SIDE e"});
    server.breakOff("Game.ReplaceFlowers");
    Heard complaints{{NotifConst::ERRORS::ERROR_ESTABLISHING_CONNECTION, NotifConst::ERRORS::ERROR}};
    view.raise(GameViewAction::REPLACE_FLOWERS, QVariantMap{{"action", "replaceFlowers"}, {"value", 2}});
    view.dialog.clear();
    step();
    EXPECT_EQ(view.dialog, "flowers 2");
    EXPECT_EQ(complaints.take(), "") << "it may have arrived";
}

TEST_F(Flowers, AreToldInPassingWhenTheirCountCameTooLate)
{
    play({"101:REPLACE_FLOWERS start", "101:REPLACE_FLOWERS_SIDE e"});
    Heard errors{{NotifConst::ERRORS::EXCEPTION}};
    answer("Game.ReplaceFlowers", FakeServer::error(521));
    view.bubbles.clear();
    view.raise(GameViewAction::REPLACE_FLOWERS, QVariantMap{{"action", "replaceFlowers"}, {"value", 2}});
    step();
    EXPECT_EQ(view.bubbles, QStringList{Res::getValue("Error.521")});
    EXPECT_EQ(view.bubbleMs, 3000);
    EXPECT_EQ(errors.take(), "");
}

TEST_F(Flowers, LeaveThePlayerHisTurnWhenItComesInOnePollWithTheirEnd)
{
    play({"101:REPLACE_FLOWERS start"});
    play({"turn 1", "USER_ID_MOVE_NOW 102", "REPLACE_FLOWERS end", "START_DEAL", "102:throws 39",
          "102:unclaimed 39", "turn 2", "101:draws 263", "101:may put_tile"});
    EXPECT_TRUE(controller->meMustPut());
    tap(263);
    EXPECT_EQ(view.dialog, "menu discardFlower replaceFlower cancel");
    view.raise(GameViewAction::ACT_MENU_SELECTED, "cancel");
    server.breakOff("Game.MakeMove");
    answer("Game.MakeMove", FakeServer::error(521));
    view.bubbles.clear();
    view.raise(GameViewAction::ACT_MENU_SELECTED, "replaceFlower");
    EXPECT_EQ(sent(), "replace_flower 263");
    step();
    play({"101:REPLACE_FLOWER", "101:lays 263", "101:draws 219", "101:may put_tile"});
    EXPECT_TRUE(view.bubbles.isEmpty()) << "the first one was heard";
    EXPECT_TRUE(controller->meMustPut());
}

TEST_F(Flowers, LeaveTheFirstMoveToTheDealer)
{
    play({"104:REPLACE_FLOWERS start", "104:REPLACE_FLOWERS_SIDE n", "USER_ID_MOVE_NOW 101"});
    EXPECT_EQ(view.story(), "move w 90") << "he is still asked";
    play({"104:FLOWERS_COUNT 1", "104:REPLACE_FLOWER", "104:lays 61", "104:FROM_DEADWALL_TO_CONCEALED 101",
          "102:REPLACE_FLOWERS_SIDE s"});
    EXPECT_EQ(view.story(), "move e 10");
    play({"102:REPLACE_FLOWERS end"});
    EXPECT_EQ(view.story(), "move s mine 60");
    tap(11);
    EXPECT_EQ(sent(), "put_tile 11");
}

TEST_F(Flowers, LeaveTheFirstMoveToTheDealerAlsoAfterAReturn)
{
    Notifier::facade().dropMediator(controller->name());
    for (const int tile : {11, 12})
        lies(Ann, tile, "concealed");
    snapshot->DealStateId = Enum::DealState::REPLACE_FLOWERS;
    snapshot->UserIdMoveNow = Dee;
    comeBack();
    step();
    EXPECT_EQ(view.story(), "move w");
    play({"REPLACE_FLOWERS end"});
    EXPECT_TRUE(view.story().starts_with("move s mine")) << view.story();
}

}

}
