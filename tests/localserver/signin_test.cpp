/*
 * Starts a real local game server and talks to it the way a client does, through web pages and
 * named remote calls. A sign-in hands back a session key, and later calls carry it as their first
 * argument, so the tests obtain one before anything else. What the wire does not tell, such as ids
 * or a player's settings, is read or changed directly in the server's world. The test of stored
 * accounts runs two servers in turn on one directory instead, so that the second has only the
 * files to go by.
 */
#include "call.h"
#include "support/gameserver.h"

#include "base/scheduler.h"
#include "localserver/refusal.h"
#include "remote/network.h"
#include "remote/records/chatmessagesdto.h"
#include "remote/records/loginmodeldto.h"
#include "remote/records/onlinegamedto.h"
#include "remote/records/userinfostoredto.h"

#include <gtest/gtest.h>

#include <QCryptographicHash>
#include <QFileInfo>
#include <QJsonDocument>
#include <QJsonObject>

using namespace mj;

namespace {

QJsonObject get(const QString& address)
{
    // An answer that is broken or is no JSON object becomes an empty object, so a field read from
    // it takes the default that the caller chose.
    return QJsonDocument::fromJson(ask("GET", address)).object();
}

QJsonObject quickLogin(const TestServer& server, const QString& query)
{
    // The hash covers the query exactly as it is sent, escapes included, followed by the salt and
    // all in upper case. Therefore sig is appended only after the signing, and a changed order or
    // encoding of the parameters needs a new signature.
    const QByteArray signature = QCryptographicHash::hash(
        (query + CoreSettings::signingSalt()).toUpper().toUtf8(), QCryptographicHash::Md5);
    return get(server.address() + "QuickLogin/Mobile.aspx?" + query + "&sig=" + signature.toHex());
}

}

TEST(LocalServer, SignsInWithTheRightPasswordOnly)
{
    TestServer server;
    // The escapes stand for the name Zoë and the password a&b=c. If the server decoded the query
    // before splitting it, the password would fall apart at its own & and =, and the sign-in with
    // the plain text below would fail.
    const QString query = "username=Zo%C3%AB&password=a%26b%3Dc&gender=female&email=&lang=eng&partnerId=1";
    const QJsonObject registered = quickLogin(server, query);
    // The default of true makes an answer without the field count as an error.
    EXPECT_FALSE(registered["isError"].toBool(true)) << registered["error"].toString().toStdString();
    EXPECT_TRUE(quickLogin(server, query)["isError"].toBool()) << "the name was free twice";

    EXPECT_EQ(call("Authentication.Login", {"Zoë", "wrong", 42}).error(), server::Refusal::WrongPassword);
    EXPECT_EQ(call("Authentication.Login", {"Guest", "", 42}).error(), server::Refusal::WrongPassword);
    const auto login = call("Authentication.Login", {"Zoë", "a&b=c", 42}).as<LoginModelDTO>();
    ASSERT_TRUE(login);
    const auto info = call("User.GetInfo", {login->SessionKey}).as<UserInfoStoreDTO>();
    ASSERT_TRUE(info && info->Settings && info->Settings->FlashUI);
    EXPECT_EQ(info->UserId, login->UserId);
    EXPECT_EQ(info->Profile->UserName, "Zoë");

    const QVariantList allTables{login->SessionKey, Enum::GameMode::Fun, 0, 0, false};
    EXPECT_FALSE(call("GameList.GetGames", allTables).answer.records<OnlineGameDTO>().isEmpty());

    EXPECT_EQ(call("User.GetInfo", {"nobody"}).error(), server::Refusal::NoSession);
}

TEST(LocalServer, GuestsNeedTheSignatureAndComeBackAsThemselves)
{
    TestServer server;
    const QString query = "uid=0A:1B&gender=male";
    // Here the default is false, so only an answer that says outright that it is an error will do.
    EXPECT_TRUE(get(server.address() + "QuickLogin/Mobile.aspx?" + query + "&sig=00")["isError"].toBool());
    // Each run signs in anew with the same uid and asks the server for the name behind the new
    // session.
    const auto guest = [&] {
        const QString session = quickLogin(server, query)["sessionId"].toString();
        const auto info = call("User.GetInfo", {session}).as<UserInfoStoreDTO>();
        return info ? info->Profile->UserName : QString();
    };
    // A failed sign-in gives an empty name, and two of them would be equal. So the first name is
    // checked for content before the two are compared.
    const QString name = guest();
    EXPECT_FALSE(name.isEmpty());
    EXPECT_EQ(guest(), name);
}

TEST(LocalServer, KeepsAccountsAndKeysForTheirOwnerOnly)
{
    QTemporaryDir state;
    // The id outlives the inner scope, which ends the first server before its files are examined.
    // The reference to Ann must not be used beyond that scope.
    int id;
    {
        server::GameServer server(state.path(), "salt");
        server::User& ann = server.world().users.add("Ann", "open sesame", Enum::Gender::Female);
        id = ann.id();
        // The volume is set directly on the user and not through a call, so the test saves
        // explicitly afterwards.
        ann.info->Settings->FlashUI->SoundVol = 33;
        server.world().users.save();
    }
    const auto readableByOthers = QFile::ReadGroup | QFile::ReadOther;
    for (const char* name : {"accounts.json", "key.pem"})
        EXPECT_FALSE(QFileInfo(state.filePath(name)).permissions() & readableByOthers) << name;
    QFile accounts(state.filePath("accounts.json"));
    ASSERT_TRUE(accounts.open(QIODevice::ReadOnly));
    EXPECT_FALSE(accounts.readAll().contains("open sesame"));

    server::GameServer server(state.path(), "salt");
    // The name was registered as "Ann", so this also shows that signing in ignores its case. The
    // second server gets the same salt as the first.
    const server::User& ann = server.world().users.signIn("ann", "open sesame");
    EXPECT_EQ(ann.id(), id);
    EXPECT_EQ(ann.info->Settings->FlashUI->SoundVol, 33);
}

TEST(LocalServer, GivesBackWhatIsSaid)
{
    TestServer server;
    const QString ann = server.signUp("Ann"), bob = server.signUp("Bob");
    const int bobId = server.world().users.find("Bob")->id();
    // The result of joining serves as the position to read from, so that nothing said earlier in
    // the room is counted below.
    const int last = call("Chat.Join", {ann, 1}).answer.result().toInt();
    EXPECT_EQ(call("Chat.PostMessage", {ann, 1, "Hello"}).error(), 0);
    EXPECT_EQ(call("Chat.PostPrivateMessage", {ann, bobId, "Psst"}).error(), 0);

    // The sender hears her own private message just as the receiver does, so both sessions expect
    // the same.
    for (const QString& session : {ann, bob}) {
        const auto heard = call("Chat.Cgm", {session, 1, last}).as<ChatMessagesDTO>();
        ASSERT_TRUE(heard && heard->Public.size() == 1 && heard->Private.size() == 1);
        EXPECT_EQ(heard->Public[0]->UserName, "Ann");
        EXPECT_EQ(heard->Private[0]->Message, "Psst");
        // The position given is that of the public message, although the private one was posted
        // after it. Still, neither may arrive a second time.
        const auto later = call("Chat.Cgm", {session, 1, heard->Public[0]->Id}).as<ChatMessagesDTO>();
        ASSERT_TRUE(later);
        EXPECT_TRUE(later->Public.isEmpty() && later->Private.isEmpty());
    }
}

TEST(LocalServer, HandsOnNoInvitationToGamesThatThePlayerHasSwitchedOff)
{
    TestServer server;
    const QString ann = server.signUp("Ann"), bob = server.signUp("Bob");
    const server::User& invited = *server.world().users.find("Bob");
    const server::Table& table =
        *server.world().lobby.tables(Enum::GameMode::Fun, Enum::GameType::EC).first();
    // For a table with the id 7 this reads "sysInv#$#0#$#7#$#East#$#Come!".
    const QString invitation = QString("sysInv#$#0#$#%1#$#East#$#Come!").arg(table.id());
    for (const auto& [isWanted, heard] : {std::pair(true, invitation), {false, QString("sysDec#$#")}}) {
        // The settings hang on a pointer, so they can be changed although the user is const here.
        invited.info->Settings->AcceptInvEc = isWanted;
        EXPECT_EQ(call("Chat.PostPrivateMessage", {ann, invited.id(), invitation}).error(), 0);
        for (const QString& session : {ann, bob}) {
            // Both rounds read from position 0 and still expect a single private message, so what
            // was fetched in the first round must not come again in the second.
            const auto news = call("Chat.Cgm", {session, 1, 0}).as<ChatMessagesDTO>();
            ASSERT_TRUE(news && news->Private.size() == 1);
            EXPECT_EQ(news->Private[0]->Message, heard);
        }
    }
}

TEST(LocalServer, FailsWhenOrdered)
{
    TestServer server;
    // Faults ordered for one call queue up and are used one per call: two drops and one garbled
    // answer spoil the first three calls, and the fourth gets the refusal 1314.
    server.fault("Echo.ClientVersion", "drop", 2);
    server.fault("Echo.ClientVersion", "garbage");
    server.fault("Echo.ClientVersion", "error", 1, 1314);
    for (int i = 0; i < 3; ++i)
        EXPECT_FALSE(call("Echo.ClientVersion").fault.isNull()) << i;
    EXPECT_EQ(call("Echo.ClientVersion").error(), 1314);

    // A server that runs as a program of its own is told over the web.
    ask("POST", server.address() + "control?call=Echo.ClientVersion&fault=error&value=1316");
    EXPECT_EQ(call("Echo.ClientVersion").error(), 1316);

    // An answer without a body can break off, too; and nobody can order without end.
    ask("POST", server.address() + "control?call=trace&fault=drop");
    // The test is for null and not for empty, because a complete answer without a body is empty
    // too.
    EXPECT_TRUE(ask("POST", server.address() + "trace").isNull());
    EXPECT_FALSE(ask("POST", server.address() + "trace").isNull());
    for (const char* times : {"-3", "2000000000"})
        EXPECT_FALSE(ask("POST", server.address() + "control?call=x&fault=drop&times=" + times).isNull());

    server.fault("Echo.ClientVersion", "delay", 1, 300);
    // The delay must hold back the true answer, not replace it, so both the result and the elapsed
    // time are checked.
    const double before = Scheduler::now();
    EXPECT_EQ(call("Echo.ClientVersion").answer.result(), "2.4.7");
    EXPECT_GE(Scheduler::now() - before, 300);
}
