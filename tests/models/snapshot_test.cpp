/*
 * Checks what snapshot, message and help tip models answer when data is missing, and which tips
 * fit a screen and game type. Records are filled by hand and wrapped in models; a null list, an
 * empty list, an unset field and a missing record each have their own expected answer.
 */
#include "models/game/gamemessagemodel.h"
#include "models/game/gamesnapshotmodel.h"
#include "models/user/helptipsinfomodel.h"

#include <gtest/gtest.h>

#include <set>

using namespace mj;

TEST(GameSnapshot, TellsNoTilesFromAnEmptyTable)
{
    const auto dto = std::make_shared<GameSnapshotDTO>();
    dto->PlayedDeals = 3;
    dto->RenchanCounter = 2;
    dto->Players = {std::make_shared<UserSeatDTO>()};
    // An empty list stands for a table known to hold no tiles; left null, as in the fresh record
    // below, it means nothing was told.
    dto->PlayersTile = RecordList<TileDescrDTO>::empty();
    const GameSnapshotModel snapshot(dto);
    EXPECT_FALSE(snapshot.playersTiles().isNull());
    EXPECT_EQ(snapshot.Players().size(), 1);
    EXPECT_EQ(snapshot.rcrDealerChanged(), 3);
    EXPECT_EQ(snapshot.rcrRenchanCounter(), 2);

    EXPECT_TRUE(GameSnapshotModel(std::make_shared<GameSnapshotDTO>()).playersTiles().isNull());
    EXPECT_FALSE(GameSnapshotModel().DealDice().isNull());
    EXPECT_TRUE(UserSeatModel().Name().isNull());
}

TEST(GameMessage, UnsetFieldsDifferFromNoRecord)
{
    // The -1 is the default inside a fresh record; a model with no record at all answers 0.
    const GameMessageModel unset(std::make_shared<GameMessageDTO>());
    EXPECT_EQ(unset.type(), -1);
    EXPECT_EQ(unset.toString(),
              "[GameMessageDTO: id=-1 gameId=-1 UserId=-1 Type=-1 Message=null PostTime=null]");
    EXPECT_EQ(GameMessageModel().type(), 0);
}

TEST(HelpTips, PicksAmongThoseThatFit)
{
    RecordList<HelpTipInfoDTO> tips;
    const auto add = [&](const QString& message, int screen, ListOf<int> gameTypes) {
        const auto tip = std::make_shared<HelpTipInfoDTO>();
        tip->Message = message;
        tip->Screen = screen;
        // A null list of game types, as the empty braces give, marks the tip as fit for all of
        // them.
        tip->AllGameTypes = gameTypes.isNull();
        tip->FilteredGameTypes = gameTypes;
        tips.append(tip);
    };
    add("everywhere", 0, {});
    add("lobby", 10, {40});
    add("waiting", 20, {40});
    add("waiting for any", 20, {});
    // Were this null entry ever picked, reading Message below would crash.
    tips.append(nullptr);

    // The game type narrows the choice on screen 20 but not on screen 10, where "lobby" is listed
    // for type 40 and still appears for 10. The tip of screen 0 fits everywhere.
    struct {
        int screen, gameType;
        std::set<QString> expected;
    } const cases[] = {
        {0, 40, {"everywhere"}},
        {10, 10, {"everywhere", "lobby"}},
        {20, 40, {"everywhere", "waiting", "waiting for any"}},
        {20, 10, {"everywhere", "waiting for any"}},
    };
    for (const auto& c : cases) {
        std::set<QString> seen;
        // The pick is random, so it is repeated: with three equally likely tips, one stays unseen
        // through 200 draws with a chance of (2/3)^200, about 6e-36.
        for (int i = 0; i < 200; ++i)
            seen.insert(HelpTipsInfoModel(tips).getRandomTip(c.screen, c.gameType)->Message);
        EXPECT_EQ(seen, c.expected) << c.screen << " for " << c.gameType;
    }

    EXPECT_EQ(HelpTipsInfoModel().getRandomTip(0, 10), nullptr);
    EXPECT_EQ(HelpTipsInfoModel({tips[1]}).getRandomTip(20, 40), nullptr);
}
