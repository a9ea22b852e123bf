/*
 * Checks the models of online users, friends, guilds and chat messages. Most of it turns on what
 * is told to listeners and when: a fresh user record is compared with the old one, and a message
 * reports being read once. The rest covers parsing of the state text, and records that are unset,
 * null or refused with a Failure.
 */
#include "base/failure.h"
#include "models/social/chatmessagemodel.h"
#include "models/social/friendmodel.h"
#include "models/social/guildinfomodel.h"
#include "models/social/onlineusermodel.h"
#include "models/social/privatechatmessagemodel.h"

#include <gtest/gtest.h>

using namespace mj;

TEST(OnlineUser, ReadsWhatHeIsDoing)
{
    const QString none;
    // The text splits at # into status, room, game and table name. Missing or empty text gives
    // "A", and so does an empty first part, while a written "A" comes out as null. "F###" has an
    // empty fourth part and so an empty name; "W#9" has none and gives null. Anything after the
    // fourth part is dropped, so "Tea#house" becomes "Tea". For numbers, "x" reads as 0 and "6.9"
    // as 6.
    const struct {
        QString state, status;
        int room, game;
        QString table;
    } cases[] = {
        {none, "A", 0, 0, none},
        {"", "A", 0, 0, none},
        {"F###", "F", 0, 0, ""},
        {"P#12#345#Tea house", "P", 12, 345, "Tea house"},
        {"S#12#345#Tea#house", "S", 12, 345, "Tea"},
        {"W#9", "W", 9, 0, none},
        {"#5#6#Tea", "A", 5, 6, "Tea"},
        {"A#5#6#Tea", none, 5, 6, "Tea"},
        {"P#x#6.9#", "P", 0, 6, ""},
    };
    for (const auto& c : cases) {
        const UserStatus status = UserStatus::parse(c.state);
        // Qt's == holds null and empty text equal and could not tell the two kinds of entry in the
        // table apart, so sameText() is used.
        EXPECT_TRUE(sameText(status.status, c.status)) << qPrintable(c.state);
        EXPECT_EQ(status.roomId, c.room) << qPrintable(c.state);
        EXPECT_EQ(status.gameId, c.game) << qPrintable(c.state);
        EXPECT_TRUE(sameText(status.gameName, c.table)) << qPrintable(c.state);
    }
}

TEST(OnlineUser, TellsWhatAFreshRecordChanges)
{
    const auto record = [](const QString& name, const QString& mood, const QString& state) {
        const auto dto = std::make_shared<OnlineUserDTO>();
        dto->UserName = name;
        dto->Mood = mood;
        dto->State = state;
        return dto;
    };
    const auto first = record("Old name", "calm", "F###");
    OnlineUserModel user(first);

    QStringList told;
    QObject::connect(&user, &Observable::fieldChanged,
                     [&](const QString& name, const QVariant& before, const QVariant& now) {
                         told << name + ":" + before.toString() + ">" + now.toString();
                         // Listeners read the new state beside the rest of the old record.
                         told << user.status().status + " " + user.userName();
                     });
    // Only the name differs here, which is taken over without telling anyone.
    user.setDTO(record("Name", "calm", "F###"));
    EXPECT_TRUE(told.isEmpty());
    EXPECT_EQ(user.userName(), "Name");

    const auto last = record("New name", "calm", "W#1#2#Tea");
    user.setDTO(last);
    // The single change gives two entries. "W Name" shows the order inside setDTO(): the new state
    // is in place when listeners are called, but the name is still the old one and changes only
    // afterwards.
    EXPECT_EQ(told, QStringList({"state:F###>W#1#2#Tea", "W Name"}));
    EXPECT_EQ(user.userName(), "New name");
    EXPECT_EQ(user.dto(), last);

    // The null record is refused before anything is replaced, so the user keeps the last good one.
    EXPECT_THROW(user.setDTO(nullptr), Failure);
    EXPECT_EQ(user.dto(), last);
}

TEST(Friend, HasRatingsEvenWithoutARecordOfThem)
{
    // Callers may go through rating() without a null check, because a friend with no rating record
    // still gets a model with an empty list.
    EXPECT_TRUE(FriendModel(std::make_shared<FriendDTO>()).rating()->ratings().isEmpty());
    EXPECT_THROW(FriendModel(nullptr), Failure);
}

TEST(Guild, KnowsOwnerAndMembers)
{
    const auto dto = std::make_shared<GuildInfoDTO>();
    EXPECT_FALSE(GuildInfoModel(dto).hasMember(1));
    EXPECT_EQ(GuildInfoModel(dto).OwnerId(), -1);
    EXPECT_TRUE(GuildInfoModel(dto).OwnerName().isNull());

    for (int id : {1, 2, 3}) {
        const auto member = std::make_shared<GuildMemberDTO>();
        member->UserId = id;
        member->UserName = QString::number(id);
        // Members 1 and 2 are both marked as owners, which shows that the last one marked wins:
        // the guild reports 2.
        member->IsOwner = id < 3;
        // Appends to a copy and assigns it back; the first round starts from a member list that
        // was never set.
        dto->Members = QList(dto->Members) << member;
    }
    const GuildInfoModel guild(dto);
    EXPECT_EQ(guild.OwnerId(), 2);
    EXPECT_EQ(guild.OwnerName(), "2");
    EXPECT_TRUE(guild.hasMember(3));
    EXPECT_FALSE(guild.hasMember(4));
}

TEST(ChatMessage, TellsOnceThatItWasRead)
{
    ChatMessageModel message(std::make_shared<ChatMessageDTO>());
    int told = 0;
    QObject::connect(&message, &Observable::fieldChanged, [&] { ++told; });
    // A plain member, so writing it tells no one and the count below comes from setRead() alone.
    message.playerRank = 3;
    message.setRead(true);
    // Setting the same value again is no change and must stay silent.
    message.setRead(true);
    EXPECT_TRUE(message.read());
    EXPECT_EQ(told, 1);
    EXPECT_EQ(message.id(), -1);
    EXPECT_EQ(ChatMessageModel().id(), 0);
}

TEST(ChatMessage, WritesAPrivateOneAsText)
{
    const auto dto = std::make_shared<PrivateChatMessageDTO>();
    const PrivateChatMessageModel message(dto);
    EXPECT_EQ(message.toString(), "[PrivateChatMessageDTO: Id=-1 FromUserId=-1 FromName=null ToUserId=-1 "
                                  "ToName=null Message=null Colour=null PostTime=null]");
    dto->FromName = "%5"; // a text that looks like a placeholder stays as it is
    // Filling a pattern by chained QString::arg() calls would take the inserted %5 for the slot of
    // a later value. The name was set after the model was built, so toString() also has to read
    // the record anew.
    EXPECT_TRUE(message.toString().contains("FromName=%5 ToUserId=-1"));
    EXPECT_TRUE(PrivateChatMessageModel().toString().isNull());
}
