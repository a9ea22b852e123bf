/*
 * Checks tournaments, jackpots and the community's top list, above all which values are fixed when
 * a model is built and which follow the shared record. Tournament models stamp their record and
 * pass changes through it, jackpot flags are settled in the constructor, and community lists are
 * made on first use and then kept. Null records and null list entries are refused with a Failure.
 */
#include "base/clock.h"
#include "base/failure.h"
#include "models/game/jackpotinfostoremodel.h"
#include "models/social/communityinfostoremodel.h"
#include "models/tournament/tournamentlistmodel.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

std::shared_ptr<TournamentModel> tournament(int id)
{
    const auto dto = std::make_shared<TournamentDTO>();
    dto->TourId = id;
    return std::make_shared<TournamentModel>(dto);
}

}

TEST(Tournament, StampsAndSharesItsRecord)
{
    const auto dto = std::make_shared<TournamentDTO>();
    QDateTime now(QDate(2024, 5, 1), QTime(20, 0));
    // The clock reads the local variable by reference, so the source has to be reset before the
    // test leaves; until then, moving now forward moves the clock.
    Clock::setSource([&] { return now; });
    TournamentModel joined(dto);
    now = now.addSecs(5);
    const TournamentModel opened(dto);
    Clock::setSource({});
    // The stamp lives in the record: building the second model at 20:00:05 overwrites the 20:00:00
    // of the first, which then reads the later time too.
    EXPECT_EQ(joined.responceTime(), now);

    int recordTold = 0, modelTold = 0;
    QObject::connect(dto.get(), &Observable::changed, [&] { ++recordTold; });
    QObject::connect(&joined, &Observable::changed, [&] { ++modelTold; });
    // Writes to the shared record, so the other model sees 30 at once. The signal comes from the
    // record and not from the model through which it was set.
    joined.setStateId(30);
    EXPECT_EQ(opened.StateId(), 30);
    EXPECT_EQ(recordTold, 1);
    EXPECT_EQ(modelTold, 0);

    EXPECT_THROW(TournamentModel(nullptr), Failure);
}

TEST(TournamentList, FindsTheFirstOfAnId)
{
    TournamentListModel model;
    EXPECT_TRUE(model.list().isNull());
    EXPECT_FALSE(model.getTournamentByID(7));
    const auto first = tournament(7);
    // Id 7 appears twice, and the lookup has to return the earlier entry.
    model.setList({tournament(3), first, tournament(7)});
    EXPECT_EQ(model.getTournamentByID(7), first);
    EXPECT_FALSE(model.getTournamentByID(8));
}

TEST(Jackpot, FixesItsFlagsWhenBuilt)
{
    // A score of 0 still takes part, while -1 and NaN do not and are shown as 0. Any prize above
    // zero makes the jackpot active, here already 0.01; NaN is not above zero and does not.
    const struct {
        double userScore, prize, shownScore;
        bool takesPart, active;
    } cases[] = {{0, 0, 0, true, false},
                 {-1, 0.01, 0, false, true},
                 {qQNaN(), qQNaN(), 0, false, false},
                 {150, 5, 150, true, true}};
    for (const auto& c : cases) {
        const auto dto = std::make_shared<JackpotInfoDTO>();
        dto->UserScore = c.userScore;
        dto->Prize = c.prize;
        const JackpotInfoModel jackpot(dto);
        // Clearing the prize after construction must leave isActive() as it was.
        dto->Prize = 0;
        EXPECT_EQ(jackpot.userScore(), c.shownScore) << c.userScore;
        EXPECT_EQ(jackpot.imParticipant(), c.takesPart) << c.userScore;
        EXPECT_EQ(jackpot.isActive(), c.active) << c.prize;
    }
}

TEST(Jackpot, RefusesAStrangerInItsLists)
{
    const auto dto = std::make_shared<JackpotInfoStoreDTO>();
    dto->RecentWinner = {std::make_shared<RecentWinnerDTO>()};
    dto->RecentWinner[0]->Name = "Mei";
    const JackpotInfoStoreModel store(dto);
    EXPECT_TRUE(store.participants().isEmpty());
    ASSERT_EQ(store.recentWinners().size(), 1);
    EXPECT_EQ(store.recentWinners()[0]->UserName(), "Mei");

    dto->Participants = {nullptr};
    // Braces keep this an expression; in parentheses it would declare a variable named dto. One
    // null participant is enough to refuse the store.
    EXPECT_THROW(JackpotInfoStoreModel{dto}, Failure);
}

TEST(Community, RanksTheTopHundred)
{
    const auto dto = std::make_shared<CommunityInfoStoreDTO>();
    const CommunityInfoStoreModel community(dto, 40);
    // Asked while the list is still null, which must not be remembered: the same model has to find
    // the players added below.
    EXPECT_TRUE(community.topHundred().isNull());
    EXPECT_TRUE(community.winners().isNull());
    EXPECT_FALSE(community.news());

    const auto best = std::make_shared<TopHundredPlayerDTO>(),
               second = std::make_shared<TopHundredPlayerDTO>();
    // The place is counted from 1 at the first occurrence of a record, so the repeated best player
    // gets 1, 2, 1 and not 1, 2, 3.
    dto->TopHundred = {best, second, best};
    dto->News = std::make_shared<NewsDTO>();
    const auto top = community.topHundred();
    ASSERT_EQ(top.size(), 3);
    EXPECT_EQ(top[0]->playerPosition(), 1);
    EXPECT_EQ(top[1]->playerPosition(), 2);
    EXPECT_EQ(top[2]->playerPosition(), 1);
    EXPECT_EQ(top[1]->gameTypeId(), 40u);
    // Equal lists of pointers mean that the second call hands out the same models and builds no
    // new ones.
    EXPECT_EQ(community.topHundred(), top);
    EXPECT_EQ(community.news(), community.news());

    // Places start at 1, so 0 is ignored and the old place stays.
    top[1]->setPlayerPosition(0);
    EXPECT_EQ(top[1]->playerPosition(), 2);
}
