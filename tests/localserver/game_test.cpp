#include "sitting.h"

#include "remote/records/gameindexdto.h"
#include "settings/vocabulary/states.h"

#include <gmock/gmock.h>

using namespace mj;
using namespace mj::server;
using namespace Enum::GameType;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Not;

class Game : public Sitting
{
};

TEST_F(Game, ANewcomerPlaysEveryVariantFromTheListToPlayAgain)
{
    for (const int type : {HK, TW, EC, WS, CO, AM, RCR, JM, SM}) {
        SCOPED_TRACE(type);
        server.order("computers=keen&company=700");
        id = server.world().lobby.tables(Enum::GameMode::Fun, type).first()->id();
        call(ann, "Join");
        ASSERT_TRUE(server.until([&] { return table().freeSeats() == 0; }, 3000));
        startWhenFull();
        ASSERT_TRUE(playToTheEnd());
        EXPECT_THAT(heard(), EndsWith("66 50; 27; 23; "));
        EXPECT_EQ(match().dealNumber(), 1);
        EXPECT_EQ(ask<DealSnapshotDTO>(ann, "DealSnapshot", {1})->PtsDescr.size(), board().variant.seats);

        const int old = std::exchange(id, ask<GameIndexDTO>(ann, "Replay")->GameId);
        EXPECT_EQ(ask<OnlineGameDTO>(ann, "Join")->ReplayGameId, old);
        EXPECT_EQ(server.world().lobby.tablesOf(ann).size(), 1);
        call(ann, "Leave");
        // The table for one deal is to be had again.
        const OnlineGameDTO& open = server.world().lobby.tables(Enum::GameMode::Fun, type).last()->game();
        EXPECT_EQ(open.StateId, States::Game::EMPTY);
        EXPECT_EQ(open.RoundsCount, 0);
    }
}
