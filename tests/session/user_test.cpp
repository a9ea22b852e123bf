/*
 * Exercises the user proxy through a fake server: what each call sends, which notifications follow
 * each kind of answer, and what the player's data look like afterwards. Most tests sign in first,
 * which fills playerInfo(), then set answers, faults or delays for named calls and let time pass
 * with step(). A delay given to some requests makes their answers overtake each other, and that is
 * how the tests show that an older answer must not undo newer data. The offers at the end do not
 * pass through the fake server but over a real local socket, so they wait with until() instead of
 * step().
 */
#include "base/log.h"
#include "models/requests/answers.h"
#include "models/requests/qelerrormessage.h"
#include "models/shop/offersmodel.h"
#include "models/social/guilddata.h"
#include "remote/records/loginmodeldto.h"
#include "remote/records/usermessagedto.h"
#include "session/atserver.h"
#include "session/user/remember.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/enum.h"

#include <QCoreApplication>
#include <QTcpServer>
#include <QTcpSocket>
#include <QTimeZone>

using namespace mj;

namespace COMMAND = NotifConst::COMMAND;
namespace ERRORS = NotifConst::ERRORS;
namespace FRIENDS = NotifConst::MODEL::FRIENDSLIST;
namespace GUILD = NotifConst::MODEL::GUILD;
namespace IGNORED = NotifConst::MODEL::IGNOREDLIST;
namespace USER = NotifConst::MODEL::USER;

namespace {

// The fixture listens for these, and the expected strings are built from their texts in the order
// heard. A notification that a row is to expect has to be listed here as well.
const QStringList Everything{ERRORS::ERROR,
                             ERRORS::EXCEPTION,
                             ERRORS::ERROR_ESTABLISHING_CONNECTION,
                             COMMAND::USER_DATA_UPDATED,
                             COMMAND::GAMES::OPEN_WALL_SUCCESS,
                             USER::LOGIN_SUCCESS,
                             USER::LOGIN_FAILED,
                             USER::LOGOUT_SUCCESS,
                             USER::LOGOUT_FAILED,
                             USER::USER_DATA_GET_SUCCESS,
                             USER::USER_DATA_GET_FAILED,
                             USER::USER_INFO_GET_SUCCESS,
                             USER::PING_SUCCESS,
                             USER::PING_FAILED,
                             USER::SERVER_TIME_SUCCESS,
                             USER::GET_USER_MESSAGES_SUCCESS,
                             USER::GET_USER_MESSAGES_FAILED,
                             USER::USER_ACCEPT_AGREEMENT_SUCCESS,
                             USER::USER_ACCEPT_AGREEMENT_FAILED,
                             USER::PROFILE_SET_SUCCESS,
                             USER::PROFILE_SET_FAILED,
                             USER::SETTINGS_SET_SUCCES,
                             USER::SETTINGS_SET_FAILED,
                             USER::FORCE_UPDATE_EMAIL_SUCCESS,
                             USER::FORCE_UPDATE_EMAIL_FAILED,
                             USER::CHANGE_PASSWORD_SUCCESS,
                             USER::CHANGE_PASSWORD_FAILED,
                             USER::UPDATE_MOOD_SUCCESS,
                             USER::UPDATE_MOOD_FAILED,
                             USER::PURCHASE_CHIPS_SUCCESS,
                             USER::PURCHASE_CHIPS_FAILED,
                             USER::CREDIT_POINTS_SUCCESS,
                             USER::CREDIT_POINTS_FAILED,
                             USER::TRANSACTIONS_GET_SUCCESS,
                             USER::TRANSACTIONS_GET_FAILED,
                             USER::MY_PROMOTIONS_GET_SUCCESS,
                             USER::OFFER_INVITE_SUCCESS,
                             USER::OFFER_INVITE_FAILED,
                             USER::PLAYER_SERVICES_GET_SUCCESS,
                             USER::GET_ADVERTISEMENT_SUCCESS,
                             USER::GET_MY_ITEMS_SUCCESS,
                             USER::GET_MY_ITEMS_FAILED,
                             USER::GET_ITEMS_SUCCESS,
                             USER::GET_ITEMS_FAILED,
                             USER::BUY_ITEMS_SUCCESS,
                             USER::BUY_ITEMS_FAILED,
                             USER::APPLY_ITEM_SUCCESS,
                             USER::APPLY_ITEM_FAILED,
                             USER::GET_PURCHASE_OFFER_SUCCESS,
                             USER::GET_PURCHASE_OFFER_FAILED,
                             USER::GET_COMMUNITY_INFO_SUCCESS,
                             FRIENDS::GET_FB_FRIENDS_SUCCESS,
                             FRIENDS::GET_MM_FRIENDS_SUCCESS,
                             FRIENDS::GET_TOP_DCHIP_USERS_SUCCESS,
                             FRIENDS::GET_FRIENDSLIST_SUCCESS,
                             FRIENDS::FRDLIST_ADD_USER_SUCCESS,
                             FRIENDS::FRDLIST_REM_USER_SUCCESS,
                             IGNORED::GET_IGNOREDLIST_SUCCESS,
                             IGNORED::IGNRDLIST_ADD_USER_SUCCESS,
                             IGNORED::IGNRDLIST_REM_USER_SUCCESS,
                             GUILD::GUILD_INFO_SUCCESS,
                             GUILD::GUILD_INFO_FAILED,
                             GUILD::GUILD_INVITE_SUCCESS,
                             GUILD::GUILD_INVITE_FAILED,
                             GUILD::GUILD_CONFIRM_INVITE_SUCCESS,
                             GUILD::GUILD_CONFIRM_INVITE_FAILED,
                             GUILD::GUILD_LEAVE_SUCCESS,
                             GUILD::GUILD_LEAVE_FAILED,
                             GUILD::GUILD_DROP_SUCCESS,
                             GUILD::GUILD_DROP_FAILED,
                             GUILD::GUILD_ICON_UPDATE_SUCCESS,
                             GUILD::GUILD_ICON_UPDATE_FAILED,
                             GUILD::GET_INVITE_LIST_SUCCESS,
                             GUILD::GET_INVITE_LIST_FAILED,
                             GUILD::GET_ICON16_SUCCESS,
                             GUILD::GET_ICON16_FAILED,
                             GUILD::GET_ICON100_SUCCESS,
                             GUILD::GET_ICON100_FAILED,
                             GUILD::GET_GUILDS_LIST_SUCCESS,
                             GUILD::USER_GUILD_INFO_SUCCESS,
                             GUILD::CREATE_SUCCESS,
                             GUILD::CREATE_FAILED,
                             GUILD::JOIN_REQUEST_SUCCESS,
                             GUILD::JOIN_REQUEST_FAILED,
                             GUILD::CONFIRM_JOIN_REQUEST_SUCCESS,
                             GUILD::CONFIRM_JOIN_REQUEST_FAILED};

// Profile and settings are new and left at their defaults, so an answer built from this record
// carries an empty country, an empty address and language 0. The tests use those blanks to see
// whether a late answer has overwritten saved values.
std::shared_ptr<UserInfoStoreDTO> record(int chips, int coins)
{
    const auto record = std::make_shared<UserInfoStoreDTO>();
    record->UserId = 5;
    record->Profile = std::make_shared<UserProfileDTO>();
    record->Settings = std::make_shared<UserSettingsDTO>();
    record->Account = std::make_shared<UserAccountDTO>();
    record->Account->Chips = chips;
    record->Account->Coins = coins;
    record->Account->MoneyAmt = 1;
    return record;
}

class SignedIn : public AtServer
{
protected:
    Heard heard{Everything};

    // Fetches the user's data without going through login(). Called again, it acts as a later
    // refresh with other balances, and it replaces the answer or handler that a test had set for
    // User.GetInfo.
    void signIn(int chips = 100, int coins = 500)
    {
        answer("User.GetInfo", FakeServer::result(record(chips, coins)));
        user->getInfo("key");
        step();
    }
};

/// What one call sends, and what is heard after a good answer, an error, an unreadable answer and none.
struct Row {
    std::function<void(UserProxy&)> call;
    // The call's name, a space, then the arguments joined by bars. The space has to be there even
    // without arguments, as in "Echo.ServerTime ", because the comparison string is built with
    // one.
    const char* sent;
    QVariant answer;
    // An empty string is a real expectation: the answer must pass without a notification.
    const char* good;
    const char* refused;
    const char* lost;
    /// None: every answer can be read.
    const char* unreadable = nullptr;
};

}

TEST_F(SignedIn, EveryCallHasItsOwnNotifications)
{
    // The rows below save the profile and settings models of playerInfo(), which exist once the
    // user's data have arrived.
    signIn();
    // An empty list is still an answer, unlike the invalid QVariant written as {} in some rows.
    // GetGuildList() shows the difference: the empty list is announced as a success, the invalid
    // value is met with silence.
    const QVariantList none;
    // A null time beside a valid date becomes midnight, and the fixed UTC zone keeps the text the
    // same on every machine: 2020-01-02T00:00:00.000Z.
    const QDateTime day(QDate(2020, 1, 2), QTime(), QTimeZone::utc());
    const auto profile = user->playerInfo()->profile();
    const auto settings = user->playerInfo()->settings();
    // Saving the settings is followed by a reload of the user's data, so its good answer is heard
    // as three notifications and not one.
    const std::string reloaded = " UserDataUpdatedCommand USER_DATA_GET_SUCCESS";
    // The row keeps only the pointer from c_str(), so this string has to stay alive and unchanged
    // for as long as the rows are used.
    const std::string settingsSaved = "SETTINGS_SET_SUCCES" + reloaded;

    // Some rows pin down details that are easy to break. The keys given to logout() and getInfo()
    // are sent but not kept, as later rows still send "key". StatConnectionSpeed() cuts 12.7 to 12
    // and turns a NaN into 0. The false passed to updateProfile() silences the general Exception
    // but not PROFILE_SET_FAILED. An empty icon is not announced. ApplyItem() announces an opened
    // wall for OPEN_WALL but not for COFFEE_BREAK, though both get the same answer.
    const Row rows[] = {
        {[](auto& u) { u.logout("old"); }, "Authentication.Logout old", none, "LOGOUT_SUCCESS",
         "LOGOUT_SUCCESS", "LOGOUT_FAILED"},
        {[](auto& u) { u.getInfo("new"); }, "User.GetInfo new", QVariant::fromValue<RecordPtr>(record(1, 1)),
         "UserDataUpdatedCommand USER_DATA_GET_SUCCESS", "Exception USER_DATA_GET_FAILED", "Lost",
         "Error USER_DATA_GET_FAILED"},
        {[](auto& u) { u.getUserInfo(9); }, "Friend.GetInfo key|9|10",
         QVariant::fromValue<RecordPtr>(record(1, 1)), "USER_INFO_GET_SUCCESS", "Exception", "Lost", "Error"},
        {[](auto& u) { u.ping(); }, "Echo.ClientVersion ", "1.0", "PING_SUCCESS", "PING_SUCCESS Exception",
         "PING_FAILED Lost"},
        {[](auto& u) { u.ServerTime(); }, "Echo.ServerTime ", day, "SERVER_TIME_SUCCESS", "Exception",
         "Lost"},
        {[=](auto& u) { u.EchoDate(day); }, "Echo.EchoDate 2020-01-02T00:00:00.000Z", none, "", "Exception",
         "Lost"},
        {[](auto& u) { u.StatConnectionSpeed("Ping", 3, 12.7, 40, qQNaN()); },
         "User.StatConnectionSpeed key|Ping|3|12|40|0", none, "", "", "Lost"},
        {[](auto& u) { u.UpdateSystemInfo("<info/>"); }, "User.UpdateSystemInfo key|<info/>", none, "",
         "Exception", "Lost"},
        {[](auto& u) { u.getUserMessages(); }, "User.GetUserMessages key", none, "GET_USER_MESSAGES_SUCCESS",
         "Exception GET_USER_MESSAGES_FAILED", "GET_USER_MESSAGES_FAILED Lost",
         "Error GET_USER_MESSAGES_FAILED"},
        {[](auto& u) { u.acceptAgreement(); }, "User.AcceptAgreement key|1", none,
         "USER_ACCEPT_AGREEMENT_SUCCESS", "Exception USER_ACCEPT_AGREEMENT_FAILED",
         "USER_ACCEPT_AGREEMENT_FAILED Lost"},

        {[](auto& u) { u.getAccount(); }, "User.GetAccount key",
         QVariant::fromValue<RecordPtr>(record(1, 1)->Account),
         "UserDataUpdatedCommand USER_DATA_GET_SUCCESS", "Exception", "Lost", "Error"},
        {[](auto& u) { u.getProfile("key"); }, "User.GetProfile key", {}, "", "Exception", "Lost"},
        {[=](auto& u) { u.updateProfile("key", profile); }, "User.UpdateProfile key|UserProfileDTO", none,
         "PROFILE_SET_SUCCESS", "PROFILE_SET_FAILED Exception", "Lost"},
        {[=](auto& u) { u.updateProfile("key", profile, false); }, "User.UpdateProfile key|UserProfileDTO",
         none, "PROFILE_SET_SUCCESS", "PROFILE_SET_FAILED", "Lost"},
        {[=](auto& u) { u.updateSettings("key", settings); }, "User.UpdateSettings key|UserSettingsDTO", none,
         settingsSaved.c_str(), "SETTINGS_SET_FAILED Exception", "Lost"},
        {[](auto& u) { u.ForceUpdateEmail("key", "a@b.c"); }, "User.ForceUpdateEmail key|a@b.c", none,
         "FORCE_UPDATE_EMAIL_SUCCESS", "FORCE_UPDATE_EMAIL_FAILED Exception", "Lost"},
        {[](auto& u) { u.updatePassword("one", "two"); }, "User.UpdatePassword key|one|two", none,
         "CHANGE_PASSWORD_SUCCESS", "CHANGE_PASSWORD_FAILED Exception", "Lost"},
        {[](auto& u) { u.UpdateMood("merry"); }, "User.UpdateMood key|merry", none, "UPDATE_MOOD_SUCCESS",
         "UPDATE_MOOD_FAILED Exception", "UPDATE_MOOD_FAILED Lost"},

        {[](auto& u) { u.purchaseChips(7); }, "User.PurchaseChips key|7", none, "PURCHASE_CHIPS_SUCCESS",
         "PURCHASE_CHIPS_FAILED Exception", "Lost"},
        {[](auto& u) { u.creditRewardPointBonus(1, 2); }, "User.CreditRewardPointBonus key|1|2", none,
         "CREDIT_POINTS_SUCCESS", "CREDIT_POINTS_FAILED Exception", "Lost"},
        {[=](auto& u) { u.accountStatement(day, day, 3); },
         "User.AccountStatement key|2020-01-02T00:00:00.000Z|2020-01-02T00:00:00.000Z|3", none,
         "TRANSACTIONS_GET_SUCCESS", "TRANSACTIONS_GET_FAILED Exception", "Lost", "Error"},
        {[](auto& u) { u.getMyPromotion(); }, "User.GetMyPromotion key", none, "MY_PROMOTIONS_GET_SUCCESS",
         "Exception", "Lost", "Error"},
        {[](auto& u) { u.UserOfferChoice("own", 1, 2, 3, "yes"); },
         "OnlineUser.UserOfferChoice own|1|2|3|yes", none, "OFFER_INVITE_SUCCESS",
         "OFFER_INVITE_FAILED Exception", "OFFER_INVITE_FAILED Lost"},
        {[](auto& u) { u.getPs(); }, "OnlineUser.GetPs key", none, "PLAYER_SERVICES_GET_SUCCESS", "Exception",
         "Lost", "Error"},
        {[](auto& u) { u.getAdvertise(76); }, "User.GetAdvertise key|76", none, "GET_ADVERTISEMENT_SUCCESS",
         "Exception", "Lost", "Error"},
        {[](auto& u) { u.GetMyItems(); }, "GameItem.MyItems key", none, "GET_MY_ITEMS_SUCCESS",
         "GET_MY_ITEMS_FAILED Exception", "GET_MY_ITEMS_FAILED Lost", ""},
        {[](auto& u) { u.GetAllItems(); }, "GameItem.GetAll key", none, "GET_ITEMS_SUCCESS",
         "GET_ITEMS_FAILED Exception", "GET_ITEMS_FAILED Lost", ""},
        {[](auto& u) { u.BuyItems(4, 2); }, "GameItem.Buy key|4|2", none, "BUY_ITEMS_SUCCESS",
         "BUY_ITEMS_FAILED Exception", "BUY_ITEMS_FAILED Lost"},
        {[](auto& u) { u.ApplyItem(7, 8, Enum::GameItem::COFFEE_BREAK); }, "GameItem.ApplyItem key|7|8|1",
         QVariantMap{{"Wall", "1|2"}}, "APPLY_ITEM_SUCCESS", "APPLY_ITEM_FAILED Exception",
         "APPLY_ITEM_FAILED Lost"},
        {[](auto& u) { u.ApplyItem(7, 8, Enum::GameItem::OPEN_WALL); }, "GameItem.ApplyItem key|7|8|4",
         QVariantMap{{"Wall", "1|2"}}, "OPEN_WALL_SUCCESS APPLY_ITEM_SUCCESS", "APPLY_ITEM_FAILED Exception",
         "APPLY_ITEM_FAILED Lost", "APPLY_ITEM_SUCCESS"},

        {[](auto& u) { u.getFacebookFriends({"a", "b"}); }, "Community.GetFacebookFriends key|a,b", none,
         "GET_FB_FRIENDS_SUCCESS", "Exception", "Lost", "Error"},
        {[](auto& u) { u.getMatchmoveFriends({"a"}); }, "Community.GetMatchmoveFriends key|a", none,
         "GET_MM_FRIENDS_SUCCESS", "Exception", "Lost"},
        {[](auto& u) { u.getTopReradeVuzeUsers(3); }, "Community.GetTopReradeVuzeUsers key|3", none,
         "GET_TOP_DCHIP_USERS_SUCCESS", "Exception", "Lost"},
        {[](auto& u) { u.getAllFriends(); }, "FriendList.GetAll key", none, "GET_FRIENDSLIST_SUCCESS",
         "Exception", "Lost", "Error"},
        {[](auto& u) { u.addFriend(42); }, "FriendList.AddFriend key|42", none, "FRDLIST_ADD_USER_SUCCESS",
         "Exception", "Lost"},
        {[](auto& u) { u.removeFriend(42); }, "FriendList.RemoveFriend key|42", none,
         "FRDLIST_REM_USER_SUCCESS", "Exception", "Lost"},
        {[](auto& u) { u.getAllIgnoredUsers(); }, "IgnoreList.GetAll key", none, "GET_IGNOREDLIST_SUCCESS",
         "Exception", "Lost", "Error"},
        {[](auto& u) { u.addIgnoredUser(42); }, "IgnoreList.AddIgnored key|42", none,
         "IGNRDLIST_ADD_USER_SUCCESS", "Exception", "Lost"},
        {[](auto& u) { u.removeIgnoredUser(42); }, "IgnoreList.RemoveIgnored key|42", none,
         "IGNRDLIST_REM_USER_SUCCESS", "Exception", "Lost"},
        {[](auto& u) { u.getCommunityInfo(1, 30, 10); }, "Community.GetCommunityInfo key|1|30|10", none,
         "GET_COMMUNITY_INFO_SUCCESS", "Exception", "Lost"},

        {[](auto& u) { u.GetGuildInfo(6); }, "Guild.GetGuildInfo key|6", QVariantMap{{"Id", 6}},
         "GUILD_INFO_SUCCESS", "GUILD_INFO_FAILED Exception", "GUILD_INFO_FAILED Lost",
         "GUILD_INFO_FAILED Error"},
        {[](auto& u) { u.GuildInvite(6, 9); }, "Guild.Invite key|6|9", none, "GUILD_INVITE_SUCCESS",
         "GUILD_INVITE_FAILED Exception", "GUILD_INVITE_FAILED Lost"},
        {[](auto& u) { u.ConfirmInvite(6, true); }, "Guild.ConfirmInvite key|6|true", none,
         "GUILD_CONFIRM_INVITE_SUCCESS", "GUILD_CONFIRM_INVITE_FAILED Exception",
         "GUILD_CONFIRM_INVITE_FAILED Lost"},
        {[](auto& u) { u.LeaveGuild(6); }, "Guild.LeaveGuild key|6", none, "GUILD_LEAVE_SUCCESS",
         "GUILD_LEAVE_FAILED Exception", "GUILD_LEAVE_FAILED Lost"},
        {[](auto& u) { u.DropGuildMember(6, 9); }, "Guild.DropGuildMember key|6|9", none,
         "GUILD_DROP_SUCCESS", "GUILD_DROP_FAILED Exception", "GUILD_DROP_FAILED Lost"},
        {[](auto& u) { u.GetInviteList(); }, "Guild.GetInviteList key", none, "GET_INVITE_LIST_SUCCESS",
         "GET_INVITE_LIST_FAILED Exception", "GET_INVITE_LIST_FAILED Lost", "GET_INVITE_LIST_FAILED Error"},
        {[](auto& u) { u.UpdateIcon(6, "ab", "cd"); }, "Guild.UpdateIcon key|6|ab|cd", none,
         "GUILD_ICON_UPDATE_SUCCESS", "GUILD_ICON_UPDATE_FAILED Exception", "GUILD_ICON_UPDATE_FAILED Lost"},
        {[](auto& u) { u.GetIcon16X16(6); }, "Guild.GetIcon16X16 6", QByteArray("png"), "GET_ICON16_SUCCESS",
         "GET_ICON16_FAILED Exception", "GET_ICON16_FAILED Lost", ""},
        {[](auto& u) { u.GetIcon100X100(0); }, "Guild.GetIcon100X100 0", QByteArray("png"),
         "GET_ICON100_SUCCESS", "GET_ICON100_FAILED Exception", "GET_ICON100_FAILED Lost", ""},
        {[](auto& u) { u.GetIcon100X100(6); }, "Guild.GetIcon100X100 6", QByteArray(""), "",
         "GET_ICON100_FAILED Exception", "GET_ICON100_FAILED Lost"},
        {[](auto& u) { u.GetGuildList(20); }, "Guild.GetGuildList key|20", none, "GET_GUILDS_LIST_SUCCESS",
         "Exception", "Lost"},
        {[](auto& u) { u.GetGuildList(20); }, "Guild.GetGuildList key|20", {}, "", "Exception", "Lost"},
        {[](auto& u) { u.GetUserGuildInfo(); }, "Guild.GetUserGuildInfo key", none, "USER_GUILD_INFO_SUCCESS",
         "USER_GUILD_INFO_SUCCESS", "Lost"},
        {[](auto& u) { u.createGuild("Tigers", 3, "ab", "cd"); }, "Guild.Create key|Tigers|3|ab|cd", none,
         "CREATE_SUCCESS", "CREATE_FAILED Exception", "CREATE_FAILED Lost"},
        {[](auto& u) { u.sendJoinRequest(6); }, "Guild.SendJoinRequest key|6", none, "JOIN_REQUEST_SUCCESS",
         "JOIN_REQUEST_FAILED Exception", "JOIN_REQUEST_FAILED Lost"},
        {[](auto& u) { u.confirmJoinRequest(1, 2, false); }, "Guild.ConfirmJoinRequest key|1|2|false", none,
         "CONFIRM_JOIN_REQUEST_SUCCESS", "CONFIRM_JOIN_REQUEST_FAILED Exception",
         "CONFIRM_JOIN_REQUEST_FAILED Lost"},
    };

    // Writes the first call the way the rows do. A record is shown by its class without the
    // namespace, "mj::UserProfileDTO" giving "UserProfileDTO", a date in UTC with milliseconds,
    // and a list joined by commas, so {"a", "b"} becomes "a,b". The records' contents are
    // therefore not compared here.
    const auto sent = [this] {
        QStringList arguments;
        // Only the first call counts, since one such as updateSettings() sends more by itself.
        // With no call at all, value(0) gives an empty one and the comparison fails instead of
        // reading past the end.
        for (const QVariant& argument : server.calls().value(0).arguments) {
            if (const auto record = argument.value<RecordPtr>())
                arguments << QString(record->metaObject()->className()).section(':', -1);
            else if (argument.typeId() == QMetaType::QDateTime)
                arguments << argument.toDateTime().toUTC().toString(Qt::ISODateWithMs);
            else if (argument.typeId() == QMetaType::QVariantList)
                arguments << argument.toStringList().join(',');
            else
                arguments << argument.toString();
        }
        return (server.calls().value(0).name + ' ' + arguments.join('|')).toStdString();
    };
    // From the answers that cannot be read.
    expectCaught("No mj::GameItemUserDTO");
    expectCaught("No mj::GameItemDTO");
    for (const Row& row : rows) {
        SCOPED_TRACE(row.sent);
        const QString name = QString(row.sent).section(' ', 0, 0);
        // Clears the notifications and the calls before it starts, so that a row sees only its
        // own. The connection error is shortened to "Lost" to match the table.
        const auto hear = [&] {
            heard.take();
            server.forgetCalls();
            row.call(*user);
            step();
            return QString::fromStdString(heard.take())
                .replace("ErrorEstablishingConnection", "Lost")
                .toStdString();
        };
        answer(name, FakeServer::result(row.answer));
        EXPECT_EQ(hear(), row.good);
        // Has to come before the next hear(), which forgets the calls.
        EXPECT_EQ(sent(), row.sent);
        answer(name, FakeServer::error(7, "no"));
        EXPECT_EQ(hear(), row.refused);
        server.breakOff(name, 3);
        EXPECT_EQ(hear(), row.lost);
        // Lifts the faults that are left, since a call sent once uses up only one of the three and
        // the next would still be broken off.
        server.breakOff(name, 0);
        // Null skips this step, while an empty string runs it and expects silence. Among the
        // silent ones are the two item lists, whose conversion errors are the ones expected above.
        if (row.unreadable) {
            answer(name, FakeServer::result(QVariant(QVariantList{5})));
            EXPECT_EQ(hear(), row.unreadable);
        }
        // Puts the good answer back for later rows that set off this call indirectly. The reload
        // after updateSettings() needs a readable User.GetInfo, whose own row has left it with an
        // unreadable answer.
        answer(name, FakeServer::result(row.answer));
    }
}

// Follows the session key through a good login, a broken line and a refusal, and checks at the end
// that neither the password nor the key got into the log.
TEST_F(SignedIn, SignsInWithTheNewKey)
{
    // Gathers the log in memory. It is added before the first login so that all three attempts are
    // covered.
    struct Lines : LogTarget {
        void write(const LogLine& line) override { text += line.text() + '\n'; }
        QString text;
    };
    const auto log = std::make_shared<Lines>();
    Log::addTarget(log);

    const auto login = std::make_shared<LoginModelDTO>();
    login->SessionKey = "fresh-key";
    answer("Authentication.Login", FakeServer::result(login));
    user->login("Ann", "secret", Enum::LoginAppType::MOBILE_IOS_TABLET);
    step();
    EXPECT_EQ(server.calls().value(0).arguments, (QVariantList{"Ann", "secret", 43}));
    EXPECT_EQ(user->sessionKey(), "fresh-key");
    // The notification carries the request and not the server's answer, so the password and the
    // type, now as the text "43", can be read from it.
    const auto request = heard.body(USER::LOGIN_SUCCESS);
    ASSERT_TRUE(request);
    EXPECT_EQ(request->userPass, "secret");
    EXPECT_EQ(request->type, "43");

    // The two failures differ in what LOGIN_FAILED carries: the reason as text when the line
    // breaks, a null value when the server refuses, where Exception tells the rest.
    server.breakOff("Authentication.Login");
    user->login("Ann", "secret", 43);
    step();
    EXPECT_EQ(heard.body(USER::LOGIN_FAILED), "broken off");
    // The error names the proxy and the method that failed, so a listener can tell which call it
    // belongs to.
    EXPECT_EQ(heard.body(ERRORS::ERROR_ESTABLISHING_CONNECTION).call, (FailedCall{UserProxy::NAME, "login"}));
    answer("Authentication.Login", FakeServer::error(3, "no"));
    heard.take();
    user->login("Ann", "secret", 43);
    step();
    EXPECT_TRUE(heard.body(USER::LOGIN_FAILED).isNull());
    EXPECT_EQ(heard.take(), "LOGIN_FAILED Exception");
    // Neither failure has touched the key from the login that worked.
    EXPECT_EQ(user->sessionKey(), "fresh-key");

    Log::removeTarget(log);
    // Finding the name proves that the logins were logged at all; without it the two checks below
    // would also pass on an empty log.
    EXPECT_TRUE(log->text.contains("Ann"));
    EXPECT_FALSE(log->text.contains("secret"));
    EXPECT_FALSE(log->text.contains("fresh-key"));
}

TEST_F(SignedIn, ComparesTheBalances)
{
    signIn(100, 500);
    // The first data have nothing to be compared with, so no balance comes along.
    EXPECT_FALSE(heard.body(COMMAND::USER_DATA_UPDATED).balance);

    // Chips go from 100 to 150 while coins stay at 500, so the balance is there but reports no
    // change in coins.
    signIn(150, 500);
    auto balance = heard.body(COMMAND::USER_DATA_UPDATED).balance;
    ASSERT_TRUE(balance);
    EXPECT_EQ(balance->chipsOldValue, 100);
    EXPECT_EQ(balance->chipsNewValue, 150);
    EXPECT_FALSE(balance->coinsChanged());

    // Kept to see later whether the profile object itself has been replaced.
    const auto profile = user->playerInfo()->profile();
    int coins = 300;
    // The first answer given carries 300 coins and every later one 500. The quick request below is
    // answered first and so gets the 300, although it was sent last.
    server.on("User.GetAccount", [&](const QVariantList&) {
        return FakeServer::result(record(150, std::exchange(coins, 500))->Account);
    });
    // Two requests go out with a delay of 500 and a third without one, so the newest answer
    // arrives first and the two older ones after it.
    server.setLatency(500);
    user->getInfo("key");
    user->getAccount();
    server.setLatency(0);
    user->getAccount();
    step();
    balance = heard.body(COMMAND::USER_DATA_UPDATED).balance;
    ASSERT_TRUE(balance);
    EXPECT_TRUE(balance->coinsChanged() && !balance->chipsChanged());
    EXPECT_EQ(user->playerInfo()->account()->coins(), 300);
    // An account answer changes the balances and leaves the profile object alone.
    EXPECT_EQ(user->playerInfo()->profile(), profile);
    // Two steps of 250 cover the delay of 500, so both older answers have arrived by the end.
    for (int older = 0; older < 2; ++older)
        step(250);
    // An older answer is judged piece by piece. Its profile is taken, as no newer one was asked
    // for, but its 500 coins lose to the 300 of the later request.
    EXPECT_NE(user->playerInfo()->profile(), profile);
    EXPECT_EQ(user->playerInfo()->account()->coins(), 300) << "they were asked for before";
}

TEST_F(SignedIn, HoldsWhatWasSavedWhateverAnOlderAnswerSays)
{
    signIn();
    // The changes go into copies. Editing the models of playerInfo() directly would show the new
    // values before anything was saved.
    const auto profile = user->playerInfo()->profile()->clone();
    profile->setCountry("FR");
    const auto settings = user->playerInfo()->settings()->clone();
    settings->setLanguageID(70);
    // Puts country, address and language into one string, so that a single comparison covers what
    // the three saves changed.
    const auto held = [&] {
        return QString("%1 %2 %3")
            .arg(user->playerInfo()->profile()->country(), user->playerInfo()->profile()->email())
            .arg(user->playerInfo()->settings()->languageID())
            .toStdString();
    };
    // The first was on its way while all was saved; those that follow a save are refused.
    QVariant next = FakeServer::result(record(7, 500));
    // Hands out the prepared record once and an error from then on, so the reloads that follow the
    // saves cannot bring the expected values by themselves.
    server.on("User.GetInfo",
              [&](const QVariantList&) { return std::exchange(next, FakeServer::error(500)); });
    user->updateSettings("key", settings);
    user->updateProfile("key", profile);
    // The saved profile copy has no address in it, yet the address set here has to be the one that
    // is left.
    user->ForceUpdateEmail("key", "new@example.org");
    user->getInfo("key");
    step(10);
    // The answer was blank in all three fields, so these values come from the saves. The 7 chips
    // checked next show that the same answer was still used for the account.
    EXPECT_EQ(held(), "FR new@example.org 70");
    EXPECT_EQ(user->playerInfo()->account()->chips(), 7);

    // This request is made after the saves, so its blanks are newer and do count: two empty
    // strings and language 0 give two spaces and a 0.
    signIn();
    EXPECT_EQ(held(), "  0") << "asked for after the last save";
}

// A whole profile carries an address too, so saving one that was copied earlier would undo a
// correction. The proxy has to send the profile a second time with the corrected address.
TEST_F(SignedIn, ACorrectedAddressFollowsASaveThatCarriesTheOldOne)
{
    signIn();
    QStringList saved;
    server.on("User.UpdateProfile", [&](const QVariantList& sent) {
        // The session key is argument 0 and the profile argument 1.
        saved << std::dynamic_pointer_cast<UserProfileDTO>(sent[1].value<RecordPtr>())->Email;
        return FakeServer::result(QVariant());
    });
    const auto profile = user->playerInfo()->profile()->clone();
    profile->setEmail("old@example.org");
    // The correction is requested first and the profile with the old address after it, both before
    // step(), so neither has been answered when the other is sent.
    user->ForceUpdateEmail("key", "new@example.org");
    user->updateProfile("key", profile);
    step(10);
    // updateProfile() was called once but the server got two saves. The order matters, as the last
    // one decides what the server keeps.
    EXPECT_EQ(saved, QStringList({"old@example.org", "new@example.org"}));
    EXPECT_EQ(user->playerInfo()->profile()->email(), "new@example.org");
}

TEST_F(SignedIn, HasOneLookOutsideTheMainEdition)
{
    // Loads a small configuration in which only the edition number varies. It has to be in place
    // before signIn(), because the style is looked at after the data have come in under it.
    const auto configure = [](int edition) {
        CoreSettings::setConfig(QString("<config><pid>%1</pid><channels><channel id=\"amf\" endpoint=\"x\"/>"
                                        "</channels></config>")
                                    .arg(edition)
                                    .toUtf8());
    };
    configure(76);
    signIn();
    // The record from the server is the same in both editions, so the 2 is set on the client's
    // side.
    EXPECT_EQ(user->playerInfo()->settings()->AppStyle(), 2);
    configure(Enum::Partner::QUENFALL);
    signIn();
    EXPECT_EQ(user->playerInfo()->settings()->AppStyle(), 0);
}

// While one status is under way, the newest one waits and replaces any that waited before. Of
// "F###", "W#7#5#a" and "P#7#5#a" the first goes out at once, the second is dropped and the third
// follows, which makes two calls.
TEST_F(SignedIn, SendsOneOnlineStatusAtATime)
{
    for (const int faults : {0, 1}) {
        server.forgetCalls();
        // With one fault the first send is broken off. The total is still two, because the waiting
        // status is sent instead of a repeat of the outdated "F###".
        server.breakOff("OnlineUser.UpdateOnlineStatus", faults);
        for (const char* status : {"F###", "W#7#5#a", "P#7#5#a"})
            user->UpdateOnlineStatus(status);
        EXPECT_EQ(server.calls().size(), 1);
        step();
        EXPECT_EQ(server.calls().size(), 2);
        EXPECT_EQ(server.calls().last().arguments.value(1), "P#7#5#a");
    }
}

TEST_F(SignedIn, RepeatsTheOnlineStatusTwice)
{
    // Two faults are used up by the first two sends and the third gets through, so nothing is
    // heard of the trouble.
    server.breakOff("OnlineUser.UpdateOnlineStatus", 2);
    user->UpdateOnlineStatus("F###");
    step();
    EXPECT_EQ(server.count("OnlineUser.UpdateOnlineStatus"), 3);
    EXPECT_EQ(heard.take(), "");

    server.forgetCalls();
    // With more faults than attempts it ends after the third send, and the failure is reported
    // once and not for each attempt.
    server.breakOff("OnlineUser.UpdateOnlineStatus", 9);
    user->UpdateOnlineStatus("F###");
    step();
    EXPECT_EQ(server.count("OnlineUser.UpdateOnlineStatus"), 3);
    EXPECT_EQ(heard.take(), "ErrorEstablishingConnection");
}

TEST_F(SignedIn, KeepsTheAvatarElementsUntilBetterOnesCome)
{
    const auto load = [this](const QVariant& result) {
        answer("Ivaduv.GetPropertiesOfElements", FakeServer::result(result));
        user->getPropertiesOfElements();
        step();
    };
    // Elements 3 and 4 share group 8, so the group is found from either of them, but looking up an
    // element by the group gives the first, 3.
    load(QVariantList{QVariantMap{{"Id", 3}, {"Group", 8}}, QVariantMap{{"Id", 4}, {"Group", 8}}});
    // An invalid answer must leave the known elements as they are, which the lookups below
    // confirm.
    load({});
    EXPECT_EQ(heard.take(), "");
    EXPECT_EQ(Remember::getGroupOfElement(4), 8);
    EXPECT_EQ(Remember::getIDofElementByGroup(8), 3);
    // An element that is not known gives -1.
    EXPECT_EQ(Remember::getGroupOfElement(5), -1);

    server.breakOff("Ivaduv.GetPropertiesOfElements", 2);
    load(QVariantList{QVariantMap{{"Id", 5}, {"Group", 9}}});
    // The first two attempts are broken off, and the step inside load() is too short for the
    // third; the longer one gives the repeats time to get through.
    step(10000);
    EXPECT_EQ(Remember::getGroupOfElement(5), 9) << "without a line at first";
}

TEST_F(SignedIn, PutsPlayersIntoHisListsUntilItIsHeard)
{
    // Each of the four changes fails twice and succeeds with its third send, so the calls have to
    // repeat themselves to be heard at all.
    for (const char* call : {"FriendList.AddFriend", "FriendList.RemoveFriend", "IgnoreList.AddIgnored",
                             "IgnoreList.RemoveIgnored"})
        server.breakOff(call, 2);
    // The lists are asked for first but answered after 500, when the changes have already been
    // made. Requests sent after the delay is lifted, the repeats included, are answered at once.
    server.setLatency(500);
    user->getAllFriends();
    user->getAllIgnoredUsers();
    server.setLatency(0);
    user->addFriend(1);
    user->removeFriend(2);
    user->addIgnoredUser(3);
    user->removeIgnoredUser(4);
    step();
    // Each notification carries the id of the player concerned, which the test knows only from the
    // call.
    EXPECT_EQ(heard.body(FRIENDS::FRDLIST_ADD_USER_SUCCESS), 1);
    EXPECT_EQ(heard.body(FRIENDS::FRDLIST_REM_USER_SUCCESS), 2);
    EXPECT_EQ(heard.body(IGNORED::IGNRDLIST_ADD_USER_SUCCESS), 3);
    EXPECT_EQ(heard.body(IGNORED::IGNRDLIST_REM_USER_SUCCESS), 4);
    heard.take();
    step(500);
    // Both lists were fetched twice but are heard once. The first answers may lack the changes, so
    // they are not announced and the lists are asked for anew.
    EXPECT_EQ(heard.take(), "GET_FRIENDSLIST_SUCCESS GET_IGNOREDLIST_SUCCESS");
    EXPECT_EQ(server.count("FriendList.GetAll"), 2) << "the first list is older than the change";
    EXPECT_EQ(server.count("IgnoreList.GetAll"), 2);
}

TEST_F(SignedIn, TellsWhatTheRequestWasAbout)
{
    const auto message = std::make_shared<UserMessageDTO>();
    // The doubled backslash makes this a backslash and an n as the server sends them; the client
    // has to turn the two characters into a real line break.
    message->Message = "Hello\\nthere";
    answer("User.GetUserMessages", FakeServer::result(QList{message}));
    // The second guild has the higher score on purpose: the list keeps the server's order, and the
    // place comes from the position, so the second entry gets place 2.
    answer("Guild.GetGuildList",
           FakeServer::result(QVariant(
               QVariantList{QVariantMap{{"Id", 8}, {"Score", 1}}, QVariantMap{{"Id", 5}, {"Score", 9}}})));
    answer("User.PurchaseChips", FakeServer::error(9, "too poor"));
    user->getUserMessages();
    user->addFriend(42);
    user->getCommunityInfo(1, 30, 10);
    user->GetGuildList(20);
    user->purchaseChips(5);
    user->ApplyItem(7, 8, Enum::GameItem::OPEN_WALL);
    // For id 0 this call sends nothing, as the count of 0 below shows. GetIcon100X100(0) differs:
    // its row in the table expects a request.
    user->GetIcon16X16(0);
    step();

    const auto messages = heard.body(USER::GET_USER_MESSAGES_SUCCESS);
    ASSERT_EQ(messages.size(), 1);
    EXPECT_EQ(messages[0]->Message, "Hello\nthere");
    EXPECT_EQ(heard.body(FRIENDS::FRDLIST_ADD_USER_SUCCESS), 42);
    // The answer does not say which game it is about, so the 30 is taken from the call's second
    // argument.
    EXPECT_EQ(heard.body(USER::GET_COMMUNITY_INFO_SUCCESS).gameTypeId, 30);
    // PURCHASE_CHIPS_FAILED carries only the server's text; the error number and the failed method
    // are found in the general Exception.
    EXPECT_EQ(heard.body(USER::PURCHASE_CHIPS_FAILED), "too poor");
    EXPECT_EQ(heard.body(ERRORS::EXCEPTION).id(), 9);
    EXPECT_EQ(heard.body(ERRORS::EXCEPTION).call(), (FailedCall{UserProxy::NAME, "purchaseChips"}));
    // This is the 4 of OPEN_WALL, the third argument, and not the 7 or 8 passed before it.
    EXPECT_EQ(heard.body(USER::APPLY_ITEM_SUCCESS)->gameItemId, 4);
    EXPECT_EQ(server.count("Guild.GetIcon16X16"), 0);

    const GuildListAnswer ranking = heard.body(GUILD::GET_GUILDS_LIST_SUCCESS);
    EXPECT_EQ(ranking.gameTypeId, 20);
    const auto guilds = ranking.guilds;
    ASSERT_EQ(guilds.size(), 2);
    EXPECT_EQ(guilds[0]->Id, 8);
    EXPECT_EQ(guilds[1]->Place, 2u);
}

namespace {

/// A shop without encryption: answers one request and keeps it.
struct Shop : QTcpServer {
    // Listens on the local machine only, on a free port chosen by the system, which the tests read
    // from serverPort().
    Shop()
    {
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, this, [this] {
            QTcpSocket* client = nextPendingConnection();
            connect(client, &QTcpSocket::readyRead, this, [this, client] {
                // A request may arrive in several pieces, so they are collected until it is
                // complete.
                request += client->readAll();
                // A POST is complete once its JSON body ends with a brace. Anything else, such as
                // the start of an encrypted connection, is answered at once in plain HTTP, so that
                // the client fails quickly instead of waiting for a reply.
                if (!request.endsWith("}") && request.startsWith("POST")) return;
                client->write("HTTP/1.1 200 OK\r\nContent-Length: " + QByteArray::number(answer.size()) +
                              "\r\n\r\n" + answer);
                // Qt sends what is still in the buffer before it closes the connection, so the
                // answer is not cut off.
                client->disconnectFromHost();
            });
        });
    }
    QByteArray answer;
    QByteArray request;
};

}

TEST_F(SignedIn, AsksForOffers)
{
    // Opens a shop for a single request and returns the bytes it received, or nothing if none
    // came. The shop closes when the lambda ends, so it has to wait for a notification before it
    // returns.
    const auto ask = [this](const QString& host, const QByteArray& answer) {
        Shop shop;
        shop.answer = answer;
        CoreSettings::Config.fb_siteHomeURL = QString("http://%1:%2/").arg(host).arg(shop.serverPort());
        heard.take();
        // The quote and the backslash in the key have to be escaped in the JSON body, where they
        // appear as \" and \\.
        user->setSessionKey("k\"\\y");
        user->getPurchaseOffer(true);
        EXPECT_TRUE(until([this] { return !heard.all().isEmpty(); }));
        return shop.request;
    };
    const QByteArray request =
        ask("127.0.0.1",
            R"({"d": {"Offers": [{"OfferType": "Basic", "Status": 1}], "IsFirstTimeBuyer": "true"}})");
    EXPECT_TRUE(request.startsWith("POST /Payment/Callback.aspx/GetChipsDiscountPc HTTP/1.1\r\n"));
    EXPECT_TRUE(request.endsWith(
        "\r\n\r\n{ \"sessionKey\": \"k\\\"\\\\y\", \"tryGetAddittionalBonus\": true, \"src\": \"\" }"));
    const auto offers = heard.body(USER::GET_PURCHASE_OFFER_SUCCESS);
    ASSERT_TRUE(offers);
    EXPECT_EQ(offers->OffersArray.size(), 1);
    // The answer holds the text "true" and not a JSON true, and the text does not count.
    EXPECT_FALSE(offers->isFirstTimeBuyer);
    // This repeats the argument of the call; the answer has no such field.
    EXPECT_TRUE(offers->TryGetAddittionalBonus);

    // Something that is not JSON, such as an error page sent with status 200, counts as a failure.
    ask("127.0.0.1", "<html>");
    EXPECT_EQ(heard.body(USER::GET_PURCHASE_OFFER_FAILED), true);

    // Another computer, as far as the client knows: the key goes out encrypted or not at all.
    EXPECT_FALSE(ask("0.0.0.0", "{}").contains("sessionKey"));

    Shop shop;
    shop.answer = R"({"d": {}})";
    // Forgets the success heard from the first ask(), which would end the wait below at once.
    heard.take();
    // The address is read when a request is made, so the first goes to the shop and the second to
    // port 1, where no offers are to be had. The older answer is normally outdated by a newer
    // request, but here it is the only good one and must still be announced.
    CoreSettings::Config.fb_siteHomeURL = QString("http://127.0.0.1:%1/").arg(shop.serverPort());
    user->getPurchaseOffer(false);
    CoreSettings::Config.fb_siteHomeURL = "http://127.0.0.1:1/";
    user->getPurchaseOffer(false);
    EXPECT_TRUE(until([this] { return heard.has(USER::GET_PURCHASE_OFFER_SUCCESS); }))
        << "the newer request has brought nothing better";
}
