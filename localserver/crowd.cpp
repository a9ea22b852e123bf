/*
 * Invents a list of online players from nothing but the time and the wanted size. No state is
 * kept, so calls within the same four seconds give the same list.
 */
#include "localserver/crowd.h"

#include "base/scheduler.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/onlineplayerstatus.h"

namespace mj::server {

RecordList<OnlineUserDTO> crowd(int size)
{
    constexpr int FirstId = 1000000;
    constexpr double ChangeMs = 4000;
    const int change = int(Scheduler::now() / ChangeMs);
    auto players = RecordList<OnlineUserDTO>::empty();
    players.reserve(size);
    // The first number moves on by a hundredth of the size at each change: with 200 players, two
    // drop out in front and two join at the end.
    for (int number = change * size / 100; players.size() < size; ++number) {
        const auto player = std::make_shared<OnlineUserDTO>();
        player->UserId = FirstId + number;
        player->UserName = QString("Player%1").arg(number);
        player->UserRating = 1200 + number % 1300;
        player->UserBelt = 10 + number % 10 * 10;
        player->DefRatingId = Enum::GameType::HK;
        player->Country = "TW";
        // Player 25 sits at table 3 during change 4, as 29 / 10 is 2, and at table 4 during change
        // 5. The added 1 keeps the divisor above zero for sizes under four.
        const int table = 1 + (number + change) / 10 % (size / 4 + 1);
        player->State = QString("%1#10#%2#Table %2").arg(OnlinePlayerStatus::PLAYING.str()).arg(table);
        players.append(player);
    }
    return players;
}

}
