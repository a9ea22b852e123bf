/*
 * Registers the calls about other players: friend and ignore lists, community rankings, and who is
 * online. The two contact lists share one template, which learns from a pointer to member which
 * set of ids to work on and saves the users after a change. Rankings come from topPlayers, which
 * sorts the residents by rating in the asked game type; prizes and marathon scores are then
 * counted down from the place in that order. Online records are built by onlineUser from a user's
 * stored info.
 */
#include "base/clock.h"
#include "localserver/crowd.h"
#include "localserver/refusal.h"
#include "localserver/services/services.h"
#include "localserver/world.h"
#include "remote/records/communityinfostoredto.h"
#include "remote/records/frienddto.h"
#include "remote/records/ignoreddto.h"
#include "remote/records/onlineuserdto.h"
#include "remote/records/participantdto.h"

#include <algorithm>

namespace mj::server {

namespace {

// Turns an id from a client into a user or throws, so the caller can use the reference without a
// null test.
User& userOf(Caller& me, int id)
{
    if (User* user = me.world.users.find(id)) return *user;
    throw Refusal(Refusal::Unknown, "There is no such player.");
}

/// The best players of a game type, best first.
QList<User*> topPlayers(World& world, int gameType, int count)
{
    // Sorting works on this local list, so the world's own order of residents stays as it is. Only
    // residents are ranked.
    QList<User*> users = world.users.residents();
    const auto rating = [=](const User* user) { return user->info->Rating->getRating(gameType)->Rating; };
    // std::sort promises no order among equal ratings, so players who tie may come in either
    // order.
    std::sort(users.begin(), users.end(), [&](User* a, User* b) { return rating(a) > rating(b); });
    return users.mid(0, count);
}

std::shared_ptr<OnlineUserDTO> onlineUser(const User& user)
{
    const UserInfoStoreDTO& info = *user.info;
    // Rating and belt are those of the game type in the user's own settings, and DefRatingId
    // carries the same number to name the type they belong to.
    const int gameType = info.Settings->RatingId;
    const auto rating = info.Rating->getRating(gameType);
    const auto online = std::make_shared<OnlineUserDTO>();
    online->UserId = user.id();
    online->UserName = user.name();
    online->UserRating = rating->Rating;
    online->UserBelt = rating->Belt;
    online->DefRatingId = gameType;
    online->Country = info.Profile->Country;
    online->State = user.status;
    online->Membership = QString::number(info.Account->MemId);
    online->Guild = info.Profile->Guild;
    online->Mood = info.Mood;
    return online;
}

/// A list of people that a player keeps; Friend and Ignored differ only in their names.
template <class Record>
void addContacts(Methods& methods, const char* getAll, const char* add, const char* remove,
                 QSet<int> User::* ids)
{
    methods.add(getAll, [=](Caller& me) {
        auto list = RecordList<Record>::empty();
        for (const int id : me.user.*ids) {
            const User* user = me.world.users.find(id);
            // An id without a user is passed over here but stays in the set.
            if (!user) continue;
            const auto record = std::make_shared<Record>();
            record->Id = id;
            record->Name = user->name();
            record->Status = user->status;
            // Decided at compile time: a Record without a Rating member skips the block, while one
            // that has it must have VodazeZoridAmt as well.
            if constexpr (requires { record->Rating; }) {
                record->Rating = user->info->Rating;
                record->VodazeZoridAmt = user->account().Chips;
            }
            list.append(record);
        }
        return list;
    });
    methods.add(add, [=](Caller& me, int id) {
        // The lookup comes first, so an unknown id is refused before either set changes.
        const int other = userOf(me, id).id();
        // Nobody is a friend and ignored at once.
        me.user.friends.remove(other);
        // Both removals must precede the insert, or the id just added would be taken out again.
        // Ignoring friend 7 takes 7 out of friends and leaves it in ignored alone.
        me.user.ignored.remove(other);
        (me.user.*ids).insert(other);
        me.world.users.save();
    });
    // The id is not looked up, so an entry whose user is gone can still be removed; an id that is
    // not in the set changes nothing.
    methods.add(remove, [=](Caller& me, int id) {
        (me.user.*ids).remove(id);
        me.world.users.save();
    });
}

void addCommunity(Methods& methods)
{
    methods.add("Community.GetCommunityInfo", [](Caller& me, int, int gameType, int) {
        const auto info = std::make_shared<CommunityInfoStoreDTO>();
        info->Type = gameType;
        info->News = std::make_shared<NewsDTO>();
        info->News->Id = 1;
        info->News->Title = "The Lantern Cup is open for registration";
        info->News->PostDate = Clock::dateTime().addDays(-1);
        for (const User* user : topPlayers(me.world, gameType, 100)) {
            const auto player = std::make_shared<TopHundredPlayerDTO>();
            player->Id = user->id();
            player->Name = user->name();
            player->Rating = user->info->Rating->getRating(gameType)->Rating;
            player->Guild = user->info->Profile->Guild;
            player->Country = user->info->Profile->Country;
            info->TopHundred.append(player);
            // Five winners are enough, but the loop goes on for TopHundred, so its append has to
            // stay above this line.
            if (info->Winners.size() == 5) continue;
            const auto winner = std::make_shared<TopWinnerDTO>();
            winner->UserId = user->id();
            winner->UserName = user->name();
            winner->GameName = "Evening Four";
            // The size before the append is the winner's place: 40, 34, 28, 22 and 16, won one to
            // five days ago.
            winner->WonMoney = 40 - 6 * int(info->Winners.size());
            winner->WonDate = Clock::dateTime().addDays(-1 - info->Winners.size());
            info->Winners.append(winner);
        }
        return info;
    });
    methods.add("Community.GetCurrentMarathonScores", [](Caller& me, int marathon) {
        const int gameType = marathon == Enum::MarathonType::AM    ? Enum::GameType::AM
                             : marathon == Enum::MarathonType::RCR ? Enum::GameType::RCR
                                                                   : Enum::GameType::JM;
        RecordList<ParticipantDTO> scores;
        for (const User* user : topPlayers(me.world, gameType, 20)) {
            const auto score = std::make_shared<ParticipantDTO>();
            score->UserId = user->id();
            score->UserName = user->name();
            // Falls by 35 a place, from 900 for the first to 235 for the twentieth.
            score->Score = 900 - 35 * int(scores.size());
            score->Guild = user->info->Profile->Guild;
            scores.append(score);
        }
        return scores;
    });
    methods.addEmpty("Community.GetMarathonScoreDetails", 2);
    methods.addEmpty("Community.GetFacebookFriends", 1);
    methods.addEmpty("Community.GetMatchmoveFriends", 1);
    methods.addEmpty("Community.GetTopReradeVuzeUsers", 1);
}

void addOnlineUsers(Methods& methods)
{
    const auto list = [](Caller& me, const QString& pattern) {
        auto users = RecordList<OnlineUserDTO>::empty();
        for (const User* user : me.world.users.online())
            if (user->name().contains(pattern, Qt::CaseInsensitive)) users.append(onlineUser(*user));
        return users;
    };
    methods.add("OnlineUser.GetAll", [=](Caller& me, int) {
        // The crowd is added here alone, so Find looks only through the users who are online.
        return RecordList<OnlineUserDTO>(list(me, "") + crowd(me.world.orders.crowd));
    });
    methods.add("OnlineUser.Find", [=](Caller& me, const QString& pattern) { return list(me, pattern); });
    methods.add("OnlineUser.UpdateOnlineStatus",
                [](Caller& me, const QString& status) { me.user.status = status; });
    methods.addEmpty("OnlineUser.Invite", 4);
    methods.addEmpty("OnlineUser.GetPs", 0);
    methods.addEmpty("OnlineUser.UserOfferChoice", 4);
    methods.addEmpty("Friend.GetInfo", 2);
    methods.addEmpty("Friend.GetProfile", 1);
    methods.addEmpty("Friend.GetRating", 1);
}

}

/// The other players.
void addPeopleServices(Methods& methods)
{
    addContacts<FriendDTO>(methods, "FriendList.GetAll", "FriendList.AddFriend", "FriendList.RemoveFriend",
                           &User::friends);
    addContacts<IgnoredDTO>(methods, "IgnoreList.GetAll", "IgnoreList.AddIgnored", "IgnoreList.RemoveIgnored",
                            &User::ignored);
    addCommunity(methods);
    addOnlineUsers(methods);
}

}
