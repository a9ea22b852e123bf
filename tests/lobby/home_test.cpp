/*
 * Checks what the home screen shows and does for a player whose ratings are put into a prepared
 * record. Ratings go into `record` before enter(), which hands back the Home view to be driven.
 * The outcome is then read from the view itself, from the notifications gathered in `heard`, or
 * from the open alerts.
 */
#include "lobby/home/homemediator.h"

#include "lobby/entrance.h"
#include "lobby/home/home.h"
#include "models/requests/qelerrormessage.h"

using namespace mj;

namespace {

class HomeTest : public AtEntrance
{
protected:
    // Appends without looking for an older entry of the same game, so a test that wants to change
    // a rating has to start from an empty list.
    void rate(int gameType, double rating, int rank)
    {
        const auto type = std::make_shared<TypeRatingDTO>();
        type->Type = gameType;
        type->Rating = rating;
        type->Rank = rank;
        record->Rating->Ratings.append(type);
    }

    Heard heard{{MConst::NAVIGATION::CHANGE_SCREEN, NotifConst::COMMAND::GAMES::RETURN_OR_PLAY_A_GAME}};
};

TEST_F(HomeTest, PlaysTheFavouriteGameOfTheEdition)
{
    rate(Enum::GameType::RCR, 1532.9, 999);
    rate(Enum::GameType::CO, 20, 1000);
    // The fraction is cut, not rounded: 1532.9 becomes 1,532. Rank 999 is still written out, while
    // 1000 turns into 1k+. The third row expects a game that was never rated, which gives 0 and
    // again 1k+.
    const struct {
        int edition, gameType;
        QString rating, rank;
    } cases[] = {
        {Enum::Partner::MIRADEN, 40, "1,532", "999"},
        {Enum::Partner::SELUNE, 20, "20", "1k+"},
        {Enum::Partner::QFCOM, 10, "0", "1k+"},
    };
    for (const auto& c : cases) {
        edition(c.edition);
        Home* home = enter<HomeMediator, Home>();
        EXPECT_EQ(home->favRating(), c.rating);
        EXPECT_EQ(home->favRank(), c.rank);
        home->act("playClicked");
        const auto wish = heard.body(NotifConst::COMMAND::GAMES::RETURN_OR_PLAY_A_GAME);
        EXPECT_EQ(wish.gameTypeId, c.gameType);
    }
    // A Home that no mediator has filled has a null rank, not 1k+.
    EXPECT_TRUE(Home().favRank().isNull());
}

TEST_F(HomeTest, ShowsTheGameThatHasJustBeenPlayed)
{
    rate(Enum::GameType::HK, 1500, 20);
    enter<HomeMediator, Home>();
    Notifier::facade().dropMediator(HomeMediator::NAME);

    // Without a new, empty list, rate() would put 1512 and 18 behind the old entry of 1500 and 20
    // for the same game.
    record->Rating = std::make_shared<UserRatingDTO>();
    record->Rating->Ratings = RecordList<TypeRatingDTO>::empty();
    rate(Enum::GameType::HK, 1512, 18);
    record->Statistics = std::make_shared<UserStatisticsDTO>();
    record->Statistics->LastMonthGmWon = 1;
    const Home* home = enter<HomeMediator, Home>();
    EXPECT_EQ(home->favRating(), "1,512");
    EXPECT_EQ(home->favRank(), "18");
    EXPECT_EQ(home->stats()->lastMonthGmWon(), 1);
}

TEST_F(HomeTest, IsBusyUntilNoGameCanFollow)
{
    Home* home = enter<HomeMediator, Home>();
    home->act("playClicked");
    step(15000);
    EXPECT_TRUE(home->loadingVisible());
    // A failed call of another proxy must not end the waiting; the failed join does, since no game
    // can follow it.
    Notifier::notify(NotifConst::MODEL::CALL_FAILED, {UserProxy::NAME, "Ping"});
    EXPECT_TRUE(home->loadingVisible());
    Notifier::notify(NotifConst::MODEL::CALL_FAILED, {GameProxy::NAME, "join"});
    EXPECT_FALSE(home->loadingVisible());

    home->act("playClicked");
    step(15000);
    EXPECT_TRUE(home->loadingVisible());
    // With no news at all the waiting ends by itself: still busy after 15000 ms, no longer after
    // 25000 ms.
    step(10000);
    EXPECT_FALSE(home->loadingVisible());
}

TEST_F(HomeTest, AsksBeforeQuittingOnTheBackKey)
{
    Home* home = enter<HomeMediator, Home>();
    home->backKey();
    // The second press must not stack a second question on the first.
    home->backKey();
    EXPECT_EQ(alerts(), "Do you want to quit?");
}

TEST_F(HomeTest, HasEverythingWithinReach)
{
    checkWays<HomeMediator, Home>({{"communityClicked", MEnum::Screen::COMMUNITY},
                                   {"Tournaments", MEnum::Screen::TOURNAMENTS_LIST},
                                   {"cashier", MEnum::Screen::CASHIER},
                                   {"viewTips", MEnum::Screen::VIEW_TIPS},
                                   {"settingsClicked", MEnum::Screen::SETTINGS},
                                   {"avatarClick", MEnum::Screen::AVATARS}},
                                  [this](const WindowDriver& driver) {
                                      heard.take();
                                      EXPECT_TRUE(driver.click("playClicked"));
                                      EXPECT_TRUE(driver.click("playClicked", 100)); // one wish is enough
                                      EXPECT_EQ(heard.take(), "RETURN_OR_PLAY_A_GAME");
                                  });
}

}
