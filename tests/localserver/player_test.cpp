/*
 * Checks what a signed-up player can change through the remote calls: settings and profile, coins
 * and chips, a picture, and places in tournaments. The tests share a pattern: read the state, make
 * the call, and read again from the server or its world, because a call without an error doesn't
 * prove that anything was kept. Pictures are also fetched over HTTP with ask(), the way a client
 * shows them.
 */
#include "call.h"
#include "support/gameserver.h"

#include "localserver/refusal.h"
#include "remote/records/tgamesinfostoredto.h"
#include "remote/records/tournamentdto.h"
#include "remote/records/userinfostoredto.h"

#include <gtest/gtest.h>

#include <QBuffer>
#include <QDomDocument>
#include <QImage>

using namespace mj;

TEST(LocalServer, KeepsSettingsButNotWhatIsNotThePlayersToChange)
{
    TestServer server;
    const QString ann = server.signUp("Ann");
    const auto info = call("User.GetInfo", {ann}).as<UserInfoStoreDTO>();
    ASSERT_TRUE(info);
    info->Settings->FlashUI->TilesTheme = Enum::TileTheme::MARBLE;
    info->Profile->City = "Oslo";
    // The user name travels in the same record as the city. The update is accepted as a whole, but
    // the name must stay as it was.
    info->Profile->UserName = "System";
    EXPECT_EQ(call("User.UpdateSettings", {ann, QVariant::fromValue<RecordPtr>(info->Settings)}).error(), 0);
    EXPECT_EQ(call("User.UpdateProfile", {ann, QVariant::fromValue<RecordPtr>(info->Profile)}).error(), 0);

    // Read anew, as the first record holds the changes made here whether or not the server took
    // them.
    const auto later = call("User.GetInfo", {ann}).as<UserInfoStoreDTO>();
    EXPECT_EQ(later->Settings->FlashUI->TilesTheme, Enum::TileTheme::MARBLE);
    EXPECT_EQ(later->Profile->City, "Oslo");
    EXPECT_EQ(later->Profile->UserName, "Ann");
}

TEST(LocalServer, SellsForWhatThePlayerHas)
{
    TestServer server;
    const QString session = server.signUp("Ann");
    // A reference to the server's own user, so each later look at the account shows its present
    // state. The sums to compare with are copied on the next line.
    const server::User& ann = *server.world().users.find("Ann");
    const int coins = ann.account().Coins, chips = ann.account().Chips;
    // One coin more than she has, none at all and a negative number, which would otherwise turn a
    // purchase into a gain of coins.
    for (const int wrong : {coins + 1, 0, -5})
        EXPECT_NE(call("User.PurchaseChips", {session, wrong}).error(), 0) << wrong;
    EXPECT_EQ(call("User.PurchaseChips", {session, coins + 1}).error(), server::Refusal::NotEnoughCoins);
    EXPECT_EQ(ann.account().Chips, chips);
    EXPECT_EQ(call("User.PurchaseChips", {session, 10}).error(), 0);
    // Ten coins buy a hundred chips, and the refused purchases before have added none.
    EXPECT_EQ(ann.account().Chips, chips + 100);
    EXPECT_EQ(call("GameItem.Buy", {session, Enum::GameItem::OPEN_WALL, 5}).error(), 0);
    // Ten coins went for the chips and 200 for the items, and nothing for what was refused.
    EXPECT_EQ(ann.account().Coins, coins - 10 - 200);
}

TEST(LocalServer, ShowsTheUploadedPictureFromThenOn)
{
    TestServer server;
    const QString ann = server.signUp("Ann");
    const int id = server.world().users.find("Ann")->id();
    const int bob = server.world().users.add("Bob", "secret", Enum::Gender::Male).id();
    const auto pictureWithout = [&](int user) {
        return ask("GET", server.address() + "GetAvatar.axd?userID=" + QString::number(user));
    };
    // Players without a picture of their own are still told apart, so the two answers must differ.
    EXPECT_NE(pictureWithout(id), pictureWithout(bob));
    QImage picture(400, 300, QImage::Format_RGB32);
    // A new QImage has undefined contents, so it is filled before it is saved.
    picture.fill(Qt::red);
    QByteArray bytes;
    QBuffer buffer(&bytes);
    picture.save(&buffer, "PNG");
    // The list sent along still calls avatar 0 the default. The upload for 3 has to move that
    // mark, as the loop below checks.
    const QString list = R"(<body><avatar id="0" defaults="True"/><avatar id="3" jpgimage="true"/></body>)";

    // Bytes that are no image are refused first, and the good upload after it shows that this does
    // no lasting harm.
    EXPECT_NE(call("Avatar.UploadUserAvatar", {ann, 3, list, "", QByteArray("no picture"), false}).error(),
              0);
    EXPECT_EQ(call("Avatar.UploadUserAvatar", {ann, 3, list, "", bytes, false}).error(), 0);
    // The call takes the user's number alone or after a session, and both forms must give the same
    // picture of things.
    for (const QVariantList& arguments : {QVariantList{id}, {ann, id}}) {
        const QVariantMap answer = call("Avatar.GetUserCharacters", arguments).answer.result().toMap();
        EXPECT_EQ(answer["UserId"], id);
        QDomDocument avatars;
        ASSERT_TRUE(avatars.setContent(answer["Xml"].toString()));
        // Only avatar 3 may be marked "True". An old default left at 0 would fail here.
        for (QDomElement avatar = avatars.documentElement().firstChildElement(); !avatar.isNull();
             avatar = avatar.nextSiblingElement())
            EXPECT_EQ(avatar.attribute("defaults"), avatar.attribute("id") == "3" ? "True" : "False");
    }
    const QString address = server.address() + "Handler/UserAvatarImageHandler.ashx?id=3&userID=";
    // The bytes must come back unchanged, neither scaled nor encoded again.
    EXPECT_EQ(ask("GET", address + QString::number(id)), bytes) << "whatever its size";
}

TEST(LocalServer, RegistersForOfficialTournaments)
{
    TestServer server;
    const QString ann = server.signUp("Ann");
    const auto tournaments = [&](int tab) {
        return call("TournamentList.GetPlaying", {ann, tab}).answer.records<TournamentDTO>();
    };
    for (const int tab : {0, 1, 2, 3})
        EXPECT_FALSE(tournaments(tab).isEmpty()) << tab;
    // Kept as it was before she registered, so its PlayersCount serves as the number to count
    // from.
    const auto open = tournaments(Enum::Tournament::Tab::Scheduled).first();
    const auto mine = [&] {
        return call("TournamentList.MyTournaments", {ann}).answer.records<TournamentDTO>();
    };
    EXPECT_FALSE(open->IsJoined);
    EXPECT_EQ(call("Tournament.OfficialRegister", {ann, open->RefOfficialTourId}).error(), 0);
    // Fatal on purpose, since first() on an empty list in the next lines would stop the whole run.
    ASSERT_EQ(mine().size(), 1);
    EXPECT_TRUE(mine().first()->IsJoined);
    // She is counted once: the number is one above that of the record fetched earlier.
    EXPECT_EQ(mine().first()->PlayersCount, open->PlayersCount + 1);
    EXPECT_EQ(call("Tournament.OfficialUnregister", {ann, open->RefOfficialTourId}).error(), 0);
    EXPECT_TRUE(mine().isEmpty());

    // The scheduled tournament already has tables to show, and its start must still lie ahead.
    const auto tables =
        call("Tournament.GetGames", {ann, open->RoomId, open->TourId, 1}).as<TGamesInfoStoreDTO>();
    ASSERT_TRUE(tables && !tables->Games.isEmpty());
    EXPECT_GT(tables->StartSecLeft, 0);
}
