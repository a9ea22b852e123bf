#pragma once

#include "base/name.h"
#include "base/scheduler.h"
#include "models/social/friendmodel.h"
#include "models/social/ignoredmodel.h"
#include "models/user/user.h"
#include "models/user/userdatadifference.h"
#include "models/user/userinfostoremodel.h"
#include "session/baseproxy.h"
#include "session/calls.h"
#include "settings/config/partnersettings.h"

namespace mj {

struct GuildPicture;

struct HTTPResultLVO;

/// The signed-in user: his session key, his record and every call that he makes as a user. The answers leave
/// as notifications; a list in their bodies is a ModelList or a RecordList. userproxy.cpp has the session and
/// the user's data, each userproxy_<subject>.cpp one group of calls.
class UserProxy : public BaseProxy
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.model.proxy.UserProxy"};

    explicit UserProxy(const QString& name = NAME);

    /// Goes first in nearly every call. Never log it.
    const QString& sessionKey() const { return m_sessionKey; }
    void setSessionKey(const QString& key) { m_sessionKey = key; }
    /// The language of calls about other players.
    int lang() const;
    /// The partner id: which edition this is.
    int pid() const;
    /// Null until the user's data have arrived.
    const std::shared_ptr<UserInfoStoreModel>& playerInfo() const { return m_playerInfo; }
    /// None before his account has arrived.
    int chips() const;
    PartnerSettings& partnerSettings() const { return PartnerSettings::getInstance(); }
    /// A guest is asked once.
    bool wasAskedToRegister = false;

    ModelList<FriendModel> friendsList() const;
    ModelList<IgnoredModel> ignoreList() const;
    ModelList<User> recentContacts() const;

    // Session and user data
    /// Whoever gives `onFailed` tells the player himself.
    void login(const QString& userName, const QString& password, int appType,
               const std::function<void(bool isHeard)>& onFailed = {});
    void logout(const QString& sessionKey);
    /// Who waits for it brings what to complain of.
    void getInfo(const QString& sessionKey, const QString& complaint = {});
    void getUserInfo(int userId);
    /// The last diagnostics text; null before the first.
    void saveDebugInfo(const QString& text);
    const QString& getDebugInfo() const { return m_debugInfo; }
    void showTrace(const QString& text) const;

    // Upkeep
    void ping();
    void ServerTime();
    void EchoDate(const QDateTime& date);
    void StatConnectionSpeed(const QString& kind, double min, double average, double max, double failed);
    /// One at a time, so that the last one stands: of those that come meanwhile, the newest follows.
    void UpdateOnlineStatus(const QString& status, int requestAttempt = 0);
    void UpdateOnlineStatusReRequest(const IOnlineStatus& request);
    void getPropertiesOfElements(double pauseMs = AgainMs);
    void UpdateSystemInfo(const QString& text, int requestAttempt = 0);
    void getUserMessages();
    void acceptAgreement();
    void SendBugReport(const QString& message, const QString& trace, int requestAttempt = 0);

    // Account, profile and settings
    void getAccount();
    /// Does the work now, or once the balance that is being fetched has come, can't be had or keeps him
    /// waiting: then it goes by the one that is held.
    void onceBalanceIsKnown(const std::function<void()>& work);
    /// The one that is held is the newest.
    bool isBalanceKnown() const { return !m_balancesOut && !m_accountAgain.running(); }
    void getProfile(const QString& sessionKey);
    /// What was saved is held at once. Of changes that come while a save is out, the newest follows.
    void updateProfile(const QString& sessionKey, const std::shared_ptr<UserProfileModel>& profile,
                       bool withSettings = true);
    void updateSettings(const QString& sessionKey, const std::shared_ptr<UserSettingsModel>& settings);
    /// For whoever edits them: with the changes that are still on their way or could not be saved. Null
    /// before the user's data.
    std::shared_ptr<UserProfileModel> editedProfile() const;
    std::shared_ptr<UserSettingsModel> editedSettings() const;
    void ForceUpdateEmail(const QString& sessionKey, const QString& address);
    /// No screen calls it. Confirm the meaning and order of the arguments with the server before one does.
    void updatePassword(const QString& oldPassword, const QString& newPassword);
    void UpdateMood(const QString& mood, int requestAttempt = 0);

    // Money, items and offers
    void purchaseChips(int coins);
    /// No screen calls it. Confirm the meaning and order of the arguments with the server before one does.
    void creditRewardPointBonus(int bonusId, int points);
    void accountStatement(const QDateTime& from, const QDateTime& to, int type);
    void getMyPromotion();
    void UserOfferChoice(const QString& sessionKey, int bonusId, int roomId, int gameId,
                         const QString& answer);
    void getPs();
    void getAdvertise(int partnerId);
    void GetMyItems(int requestAttempt = 0);
    void GetAllItems(int requestAttempt = 0);
    void BuyItems(int gameItemId, int packId, int requestAttempt = 0);
    /// A conversion or the purchase of a pack is under way; until it is answered no other leaves.
    bool isBuying() const { return isOut(Purchase); }
    /// At the table where he is.
    void ApplyItem(int roomId, int gameId, int gameItemId, int requestAttempt = 0);
    bool isApplying(int gameItemId) const { return isOut(useOf(gameItemId)); }
    /// Only the newest question is answered: an older answer may still offer what has ended.
    void getPurchaseOffer(bool tryGetAdditionalBonus, const QString& src = "");

    // Friends, ignored users and the community
    void getFacebookFriends(const QStringList& ids);
    void getMatchmoveFriends(const QStringList& ids);
    void getTopReradeVuzeUsers(int count);
    void getAllFriends();
    void addFriend(int userId);
    void removeFriend(int userId);
    void getAllIgnoredUsers();
    void addIgnoredUser(int userId);
    void removeIgnoredUser(int userId);
    void getCommunityInfo(int partnerId, int gameTypeId, int langId, int requestAttempt = 0);

    // Guilds
    void GetGuildInfo(int guildId, int requestAttempt = 0);
    void GuildInvite(int guildId, int userId, int requestAttempt = 0);
    void ConfirmInvite(int guildId, bool answer, int requestAttempt = 0);
    void LeaveGuild(int guildId, int requestAttempt = 0);
    void DropGuildMember(int guildId, int userId, int requestAttempt = 0);
    void GetInviteList(int requestAttempt = 0);
    /// No screen calls it. Confirm the meaning and order of the arguments with the server before one does.
    void UpdateIcon(int guildId, const QByteArray& icon, const QByteArray& logo);
    void GetIcon16X16(int guildId, int requestAttempt = 0);
    void GetIcon100X100(int guildId, int requestAttempt = 0);
    void GetGuildList(int gameTypeId, int requestAttempt = 0);
    void GetUserGuildInfo(int requestAttempt = 0);
    /// No screen calls it. Confirm the meaning and order of the arguments with the server before one does.
    void createGuild(const QString& name, int gameTypeId, const QByteArray& icon, const QByteArray& logo,
                     int requestAttempt = 0);
    void sendJoinRequest(int guildId, int requestAttempt = 0);
    /// No screen calls it. Confirm the meaning and order of the arguments with the server before one does.
    void confirmJoinRequest(int guildId, int userId, bool answer, int requestAttempt = 0);

private:
    static constexpr Name Purchase{u"purchase"};
    /// After a call without an answer whose outcome is needed all the same.
    static constexpr double AgainMs = 3000;
    static QString useOf(int gameItemId) { return QString("item %1").arg(gameItemId); }
    /// The responder of most calls, with handler names made from the operation. For beforeFault see CallSite.
    Responder heard(const QString& operation, OnAnswer valid = {}, OnFailure failed = &CallFailure::report,
                    const QString& beforeFault = {}, OnAnswer arrived = {});
    Responder heard(const QString& operation, CallOutcome outcome);
    static CallOutcome outcome(const QString& operation, CallOutcome outcome);
    Responder heard(CallSite site, OnAnswer valid, OnFailure failed = &CallFailure::report,
                    OnAnswer arrived = {});
    /// The responder of a look-up of players whom the user knows from elsewhere.
    Responder heardOfPlayers(const QString& operation, const QString& suffix, OnAnswer valid);
    /// A list that was asked for before a change doesn't know of it, and is asked for anew.
    template <class Service, class M>
    void getContacts(const QString& operation, const Topic<ModelList<M>>& topic);
    /// Puts somebody into the list of friends or ignored users, or takes him out.
    template <class Service, class Operation>
    void changeContact(const QString& operation, int userId, const Topic<int>& done, const QString& complaint,
                       Operation Service::* call);
    /// The responder of guild calls: any failure sends the notification `failure` before it is reported.
    Responder heardOfGuild(const QString& operation, OnFailure failed, OnAnswer valid,
                           const QString& resultSuffix = "ResultHandler",
                           const QString& faultSuffix = "FailedHandler");
    Responder heardOfGuild(const QString& operation, const Topic<>& failure, OnAnswer valid,
                           const QString& resultSuffix = "ResultHandler",
                           const QString& faultSuffix = "FailedHandler");
    /// Sends the picture of the guild that was asked for. A guild without one has nothing to tell.
    Responder heardOfPicture(const QString& operation, const Topic<int>& failure,
                             const Topic<GuildPicture>& success);
    void logCall(const QString& operation, const QVariantList& arguments) const;
    static BalanceDifferenceVO balanceDifference(const UserAccountModel& before, const UserAccountModel& now);
    /// For a call that brings the balance: gives what it does when it has settled.
    std::function<void()> awaitBalance();
    void useBalance();
    void takeUserInfo(const SResult& answer, int asked, bool isOutdated);
    void takeAccount(const SResult& answer, int asked);
    void takeOffers(const HTTPResultLVO& answer);

    QString m_sessionKey;
    std::shared_ptr<UserInfoStoreModel> m_playerInfo;
    QString m_debugInfo;
    int m_balancesOut = 0;
    int m_accountsAsked = 0;
    /// The request that brought the account that is held: none that was made before replaces it.
    int m_accountTaken = 0;
    QList<std::function<void()>> m_afterBalance;
    Scheduler::Id m_balancePatience = 0;
    /// What he goes by when he pays is asked for until it is known.
    Timer m_accountAgain{this, AgainMs, [this] { getAccount(); }, 1};
    std::shared_ptr<UserProfileModel> m_unsavedProfile;
    std::shared_ptr<UserSettingsModel> m_unsavedSettings;
    /// The last save had no answer: it is made again when the server answers the next time.
    bool m_wereSettingsLost = false;
    /// How often profile, settings or address were saved. What was asked for before the last time may be
    /// older.
    int m_saves = 0;
    int m_contactChanges = 0;
    int m_offersAsked = 0;
    int m_offersTaken = 0;
};

}
