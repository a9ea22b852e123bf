/*
 * Checks what a table in the list offers: its fee tier, whether it can be joined or watched, who
 * sits there and how many may. The join and watch flags are worked out when the model is built and
 * again when its state changes, from the state, the taken seats, the ownership and the edition's
 * join button. Records therefore have to be filled and the button switched before the model is
 * made. The remaining tests cover the order of notifications and a model without a record.
 */
#include "models/game/onlinegamemodel.h"

#include "settings/config/partnersettings.h"
#include "settings/vocabulary/enum.h"
#include "support/fixture.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace mj;
namespace GameType = mj::Enum::GameType;

namespace {

// Fills seats in the order East, South, West, North with ids from 101, so three players are 101,
// 102 and 103. There are four seat pointers, so players must not exceed 4.
std::shared_ptr<OnlineGameDTO> table(int state, int players = 0, int gameType = GameType::HK)
{
    const auto dto = std::make_shared<OnlineGameDTO>();
    dto->StateId = state;
    dto->GameTypeId = gameType;
    int* const seats[] = {&dto->EastId, &dto->SouthId, &dto->WestId, &dto->NorthId};
    for (int i = 0; i < players; ++i)
        *seats[i] = 101 + i;
    return dto;
}

using Table = Fixture;

}

TEST_F(Table, TierFollowsTheEntryFee)
{
    // The tiers have gaps between them: 1 belongs to tier 1 and 2 to tier 2, but 1.5 belongs to
    // none and gives 0, as do 6, 22, 60 and 74.99. Tier 5 starts at 75 and still holds at 1000.
    // NAN fails every ordered comparison and so lands in no tier.
    struct {
        double fee;
        int tier;
    } const cases[] = {{-1, 0}, {0, 0},     {0.05, 0}, {0.1, 1},  {1, 1},  {1.5, 0}, {2, 2},
                       {5, 2},  {6, 0},     {7.5, 3},  {20, 3},   {22, 0}, {25, 4},  {50, 4},
                       {60, 0}, {74.99, 0}, {75, 5},   {1000, 5}, {NAN, 0}};
    for (const auto& c : cases) {
        const auto dto = table(10);
        dto->EntryFee = c.fee;
        EXPECT_EQ(OnlineGameModel(dto).tierId(), c.tier) << c.fee;
    }
}

TEST_F(Table, OffersForeignTablesByStateAndFreeSeats)
{
    // HK can be joined in states 10 and 20 while a seat is free, and watched in 30 and 40 only. SM
    // is full at three. AS still accepts with three seated and closes at four, so the limit here
    // is not the 2 that maxPlayers() gives.
    struct {
        int gameType, state, players;
        bool join, watch;
    } const cases[] = {
        {GameType::HK, 10, 3, true, false},  {GameType::HK, 20, 3, true, false},
        {GameType::HK, 25, 4, false, false}, {GameType::SM, 20, 2, true, false},
        {GameType::SM, 20, 3, false, false}, {GameType::AS, 20, 3, true, false},
        {GameType::AS, 20, 4, false, false}, {GameType::HK, 30, 2, false, true},
        {GameType::HK, 40, 2, false, true},  {GameType::HK, 45, 2, false, false},
        {GameType::HK, 50, 2, false, false}, {GameType::HK, 0, 2, false, false},
    };
    for (const auto& c : cases) {
        const auto dto = table(c.state, c.players, c.gameType);
        // Spectators are admitted in each case, which leaves the state alone to decide about
        // watching; the check after the loop covers a table that admits none.
        dto->Spectators = true;
        const OnlineGameModel model(dto);
        EXPECT_EQ(model.isJoin(), c.join) << c.gameType << " in " << c.state << " with " << c.players;
        EXPECT_EQ(model.isWatch(), c.watch) << c.gameType << " in " << c.state << " with " << c.players;
    }
    EXPECT_FALSE(OnlineGameModel(table(30, 2)).isWatch()) << "no spectators admitted";
}

TEST_F(Table, OffersOwnTablesUntilTheyAreOver)
{
    // All four seats are taken in these cases, so a free seat plays no part for the player's own
    // table. HK stays open until 50, while AS is offered in 10, 25 and 30 but not in 20, 40 or 45.
    struct {
        int gameType, state;
        bool join;
    } const cases[] = {{GameType::HK, 10, true},  {GameType::HK, 20, true},  {GameType::HK, 30, true},
                       {GameType::HK, 45, true},  {GameType::HK, 50, false}, {GameType::AS, 10, true},
                       {GameType::AS, 20, false}, {GameType::AS, 25, true},  {GameType::AS, 30, true},
                       {GameType::AS, 40, false}, {GameType::AS, 45, false}};
    for (const auto& c : cases) {
        const auto dto = table(c.state, 4, c.gameType);
        // Admitting spectators makes the check of isWatch() count: in states 30 and 40 only the
        // ownership keeps it false.
        dto->IsMyGame = dto->Spectators = true;
        const OnlineGameModel model(dto);
        EXPECT_EQ(model.isJoin(), c.join) << c.gameType << " in " << c.state;
        EXPECT_FALSE(model.isWatch());
    }
}

TEST_F(Table, EditionWithoutJoinButtonOnlyWatches)
{
    // Has to come before the models are built, because they work out their flags from it in the
    // constructor.
    PartnerSettings::SETTINGS.hasJoinButton = false;
    const auto own = table(20), playing = table(30);
    own->IsMyGame = playing->Spectators = true;
    EXPECT_FALSE(OnlineGameModel(own).isJoin());
    EXPECT_FALSE(OnlineGameModel(table(20)).isJoin());
    EXPECT_TRUE(OnlineGameModel(playing).isWatch());
}

TEST_F(Table, NewStateRenewsTheOffer)
{
    const auto dto = table(30, 2);
    dto->Spectators = true;
    OnlineGameModel model(dto);
    QStringList told;
    QObject::connect(&model, &Observable::fieldChanged, [&](const QString& name) {
        // Each entry holds the name of the changed field followed by the flags as a listener finds
        // them at that moment.
        told << name + (model.isJoin() ? " join" : "") + (model.isWatch() ? " watch" : "");
    });

    // Moving from 30 to 20 turns watching into joining. Both flags and the state are renewed
    // before the first signal, so even the entry for isJoin no longer shows "watch".
    model.setStateID(20);
    EXPECT_EQ(told, QStringList({"isJoin join", "isWatch join", "stateID join"}))
        << "listeners see the whole change";

    PartnerSettings::SETTINGS.hasJoinButton = false;
    // Were the flags worked out again here, the missing button would take the offer away; an equal
    // state returns before that.
    model.setStateID(20);
    EXPECT_TRUE(model.isJoin()) << "the same state is no news";

    model.setStateID(30);
    // State 50 is stored but leaves the flags of state 30 standing, so watching is still on.
    model.setStateID(50);
    EXPECT_TRUE(model.isWatch()) << "a finished table keeps its flags";
    EXPECT_EQ(dto->StateId, 50);
}

TEST_F(Table, KnowsWhoSitsThere)
{
    // Three seats are taken, but by different kinds of player: Ann with 101, a hidden bot with 102
    // and a negative id in the West. playersCount() takes in only Ann, playersList() all three,
    // and playersNonBotsList() drops just the bot.
    const auto dto = table(20, 3);
    dto->EastName = "Ann";
    dto->EastGender = 10;
    dto->EastBelt = 40;
    dto->SouthIsHiddenBot = true;
    dto->WestId = -7;
    const OnlineGameModel model(dto);
    EXPECT_EQ(model.playersCount(), 1);

    const auto all = model.playersList();
    ASSERT_EQ(all.size(), 3);
    EXPECT_EQ(all[0]->userName(), "Ann");
    EXPECT_EQ(all[0]->belt(), 40);
    // The list carries over name and belt but not the gender 10 set above. The state is 0 here,
    // while the list without bots marks its players as PLAYER.
    EXPECT_EQ(all[0]->gender(), 0);
    EXPECT_EQ(all[0]->stateId(), 0);
    EXPECT_EQ(all[0]->timeBank(), -1);
    EXPECT_TRUE(all[1]->isHiddenBot());

    const auto people = model.playersNonBotsList();
    ASSERT_EQ(people.size(), 2);
    EXPECT_EQ(people[1]->userId(), -7);
    EXPECT_EQ(people[1]->stateId(), Enum::GameUserStatus::PLAYER);
}

TEST_F(Table, SeatLimitFollowsTheRules)
{
    EXPECT_EQ(OnlineGameModel(table(20, 0, GameType::AS)).maxPlayers(), 2u);
    EXPECT_EQ(OnlineGameModel(table(20, 0, GameType::SM)).maxPlayers(), 3u);
    EXPECT_EQ(OnlineGameModel(table(20, 0, GameType::RCR)).maxPlayers(), 4u);
}

TEST_F(Table, WithoutARecordIsAnEmptyTable)
{
    OnlineGameModel model;
    // Without a record the setters have nothing to write to and are ignored, so the getters go on
    // giving their defaults.
    model.setStateID(30);
    model.setTourId(5);
    EXPECT_EQ(model.stateID(), 0);
    EXPECT_EQ(model.tourId(), 0);
    EXPECT_FALSE(model.isJoin() || model.isWatch() || model.isPractice());
    EXPECT_EQ(model.maxPlayers(), 4u);
    EXPECT_TRUE(model.playersList().isEmpty());
    EXPECT_TRUE(model.name().isNull());
    EXPECT_FALSE(model.ExcludedPtnId().isNull());
    // The text is compared letter by letter, including the labels that stand without an equals
    // sign.
    EXPECT_EQ(model.toString(),
              "[OnlineGameModel]: null, type=0, game=0, tour=0, state=0, isMoney=false, entry=0, "
              "prize0, isActivefalse, isMyGamefalse, playersCount0, minBelt0");
}
