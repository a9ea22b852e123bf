/*
 * Checks the players of a game and the state that holds them. A player model takes its record as
 * it comes, even with values that its own setters would refuse. The game state counts and names
 * its users, tells a null list from an empty one, and makes its table model once settings are
 * there.
 */
#include "models/game/gamestatemodel.h"

#include <gtest/gtest.h>

using namespace mj;

TEST(GameUser, TakesTheRecordAsItIs)
{
    const auto dto = std::make_shared<GameUserInfoDTO>();
    // Empty text and the state -1 are refused by the setters tested further down, yet both have to
    // come through unchanged from a record.
    dto->Name = "";
    dto->StateId = -1;
    dto->Side = "w";
    dto->Guild = std::make_shared<GuildDTO>();
    const GameUserInfoModel user(dto);
    EXPECT_FALSE(user.userName().isNull());
    EXPECT_EQ(user.stateId(), -1);
    EXPECT_EQ(user.timeBank(), -1);
    EXPECT_EQ(user.sideServer(), "w");
    // The side in the record is given by sideServer() only; realside() stays null until it is set.
    EXPECT_TRUE(user.realside().isNull());
    EXPECT_EQ(user.Guild(), dto->Guild);
    EXPECT_EQ(GameUserInfoModel().timeBank(), 0);
}

TEST(GameUser, RefusesValuesWithoutSense)
{
    // The limits differ by member: 0 is refused for belt and gender but accepted for stateId, and
    // timeBank allows -1 but not -2. Location may be empty but not null, whereas the other texts
    // must not be empty.
    struct {
        const char* member;
        QVariant good, bad;
    } const cases[] = {
        {"userName", "Ann", ""},
        {"userName", "Ann", QString()},
        {"belt", 10, 0},
        {"gender", 20, 0},
        {"stateId", 0, -1},
        {"realside", "e", ""},
        {"oldSide", "s", ""},
        {"timeBank", -1, -2},
        {"location", "", QString()},
    };
    for (const auto& c : cases) {
        GameUserInfoModel user;
        ASSERT_TRUE(user.setProperty(c.member, c.good)) << c.member;
        // The result is not checked, because setProperty() reports that the property was written
        // to and not whether the setter accepted the value.
        user.setProperty(c.member, c.bad);
        EXPECT_EQ(user.property(c.member), c.good) << c.member;
        // Null and empty text compare equal in Qt, so for location the line above would pass even
        // if the null had been taken.
        EXPECT_EQ(user.property(c.member).toString().isNull(), false) << c.member;
    }
}

TEST(GameState, CountsAndNamesItsUsers)
{
    const auto dto = std::make_shared<GameStateDTO>();
    const auto add = [&](const QString& name, int id, int status, bool isInGame) {
        const auto user = std::make_shared<GameUserInfoDTO>();
        user->Name = name;
        user->UserId = id;
        user->StateId = status;
        user->IsInGame = isInGame;
        dto->GameUsers.append(user);
    };
    add("Ann", 7, 2, true);
    add("Bo", 9, 0, false);
    const GameStateModel state(dto);
    EXPECT_EQ(state.gameUsersCount(), 2u);
    // Counts only users with IsInGame set, so Bo is left out here though he is among the two
    // above.
    EXPECT_EQ(state.ingamePlayersCount(), 1);
    // Each user reads as name, id and state joined by underscores, then in or out, with a bar
    // between users in list order.
    EXPECT_EQ(state.playersNamesWIGS(), "Ann_7_2•in|Bo_9_0•out");
}

TEST(GameState, TellsNoUsersFromAnEmptyRoom)
{
    const auto dto = std::make_shared<GameStateDTO>();
    EXPECT_TRUE(GameStateModel(dto).gameUsers().isNull());
    dto->GameUsers = RecordList<GameUserInfoDTO>::empty();
    GameStateModel state(dto);
    EXPECT_FALSE(state.gameUsers().isNull());
    state.setGameUsers({std::make_shared<GameUserInfoDTO>()});
    // A null list is ignored, so the one user set just before remains.
    state.setGameUsers(nullptr);
    EXPECT_EQ(state.gameUsersCount(), 1u);
}

TEST(GameState, KeepsOneTableModel)
{
    const auto dto = std::make_shared<GameStateDTO>();
    const GameStateModel state(dto);
    // The missing settings must not be remembered as null: the same state has to find them once
    // the record has them, and from then on return one and the same model.
    EXPECT_EQ(state.settings(), nullptr);
    dto->Settings = std::make_shared<OnlineGameDTO>();
    ASSERT_NE(state.settings(), nullptr);
    EXPECT_EQ(state.settings(), state.settings());
}
