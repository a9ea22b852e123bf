/*
 * Hands out the user's friends, ignored players and recent contacts as the local managers hold
 * them, and sends the remote calls that load or change these lists, look up players and fetch
 * community info. Nothing remote comes back as a return value: answers go out later as
 * notifications on a topic. Loads and changes are tied together by m_contactChanges. A change that
 * succeeds raises it, and a load that was under way meanwhile asks again instead of publishing a
 * list from before the change.
 */
#include "base/log.h"
#include "models/requests/answers.h"
#include "models/social/communityinfostoremodel.h"
#include "remote/records/fbfrienddto.h"
#include "remote/services/communityservice.h"
#include "remote/services/friendlistservice.h"
#include "remote/services/ignorelistservice.h"
#include "session/social/friendsmanager.h"
#include "session/social/ignoremanager.h"
#include "session/social/recentcontactsmanager.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

namespace FRIENDS = NotifConst::MODEL::FRIENDSLIST;
namespace IGNORED = NotifConst::MODEL::IGNOREDLIST;

/// The players whom the user knows from elsewhere.
OnAnswer sendsPlayers(const Topic<RecordList<FbFriendDTO>>& topic)
{
    // The lambda keeps its own copy of the topic, since it runs when the answer comes and not
    // while the caller's reference is valid.
    return [=](const SResult& answer) { Notifier::notify(topic, recordsIn<FbFriendDTO>(answer)); };
}

}

ModelList<FriendModel> UserProxy::friendsList() const
{
    // Reads what the manager holds at this moment; no request is sent from here, and the same goes
    // for the two getters below.
    return FriendsManager::friends();
}
ModelList<IgnoredModel> UserProxy::ignoreList() const
{
    return IgnoreManager::ignored();
}
ModelList<User> UserProxy::recentContacts() const
{
    return RecentContactsManager::contacts();
}

// Makes the responder for a player lookup. The suffix only shapes the handler names:
// "getFacebookFriends" with "Handler" gives getFacebookFriendsResultHandler and
// getFacebookFriendsFaultHandler, while an empty suffix gives getMatchmoveFriendsResult and
// getMatchmoveFriendsFault.
Responder UserProxy::heardOfPlayers(const QString& operation, const QString& suffix, OnAnswer valid)
{
    const QString handler = operation + "Result" + suffix;
    const auto arrived = [this, handler](const SResult& answer) {
        showTrace("RET: " + handler + ": " + answer.toString());
    };
    return heard(CallSite::in({NAME, operation}, handler, operation + "Fault" + suffix), std::move(valid),
                 &CallFailure::report, arrived);
}

void UserProxy::getFacebookFriends(const QStringList& ids)
{
    showTrace("SEND: getFacebookFriends: fbIdsList = " + ids.join('|'));
    CommunityService(
        heardOfPlayers("getFacebookFriends", "Handler", sendsPlayers(FRIENDS::GET_FB_FRIENDS_SUCCESS)))
        .getFacebookFriends(m_sessionKey, ids);
}

void UserProxy::getMatchmoveFriends(const QStringList& ids)
{
    showTrace("SEND: getMatchmoveFriends: idsList = " + ids.join('|'));
    CommunityService(heardOfPlayers("getMatchmoveFriends", "", sendsPlayers(FRIENDS::GET_MM_FRIENDS_SUCCESS)))
        .getMatchmoveFriends(m_sessionKey, ids);
}

void UserProxy::getTopReradeVuzeUsers(int count)
{
    showTrace(QString("SEND: getTopReradeVuzeUsers: count = %1").arg(count));
    CommunityService(heardOfPlayers("getTopReradeVuzeUsers", "Handler",
                                    sendsPlayers(FRIENDS::GET_TOP_DCHIP_USERS_SUCCESS)))
        .getTopReradeVuzeUsers(m_sessionKey, count);
}

// Loads one whole contact list and publishes it on the topic. The counter is shared by friends and
// ignored players, so a change to either list also makes a running load of the other repeat; that
// costs one more request but keeps the check simple.
template <class Service, class M>
void UserProxy::getContacts(const QString& operation, const Topic<ModelList<M>>& topic)
{
    // The count is copied when the request leaves. If it was 3 then and a friend is added before
    // the answer arrives, 3 meets 4, the answer is dropped and a new load starts with 4. Capturing
    // only this would compare the member with itself and let the old list through.
    const auto valid = [=, this, changes = m_contactChanges](const SResult& answer) {
        changes == m_contactChanges ? sendsModels(topic)(answer) : getContacts<Service>(operation, topic);
    };
    Service(heard(operation, valid)).getAll(m_sessionKey);
}

void UserProxy::getAllFriends()
{
    getContacts<FriendListService>("getAllFriends", FRIENDS::GET_FRIENDSLIST_SUCCESS);
}

// Common path for adding and removing on both lists; the member pointer picks the service method
// to call. The list itself is not touched here: success only raises the counter and tells the
// topic which user it was about.
template <class Service, class Operation>
void UserProxy::changeContact(const QString& operation, int userId, const Topic<int>& done,
                              const QString& complaint, Operation Service::* call)
{
    // The key is made of the complaint and the user, for example "Failed.Friends 42". Adding and
    // removing friend 42 therefore share one wish, while ignoring 42 has another. When no wish is
    // given, the call ends before it is logged or sent.
    const Wish wish = m_wishes.make(QString("%1 %2").arg(complaint).arg(userId));
    if (!wish) return;
    logCall(operation, {userId});
    const auto valid = [=, this](const SResult&) {
        // Must come before the notification: a listener that reloads the list from inside it then
        // copies the raised count. The other way round, its fresh load would look outdated and be
        // sent twice.
        ++m_contactChanges;
        notify(done, userId);
    };
    // The session key is copied once, so a repeat uses the key that was in force when the user
    // asked. Each attempt gets a SendLVO of its own that carries the attempt number.
    sendRepeatedly(this, outcome(operation, {.valid = valid, .wish = wish, .complaint = complaint}),
                   [=, key = m_sessionKey](const Responder& heard, int attempt) {
                       (Service(heard, std::make_shared<SendLVO>(attempt)).*call)(key, userId);
                   });
}

void UserProxy::addFriend(int userId)
{
    changeContact("addFriend", userId, FRIENDS::FRDLIST_ADD_USER_SUCCESS, "Failed.Friends",
                  &FriendListService::add);
}

void UserProxy::removeFriend(int userId)
{
    changeContact("removeFriend", userId, FRIENDS::FRDLIST_REM_USER_SUCCESS, "Failed.Friends",
                  &FriendListService::remove);
}

void UserProxy::getAllIgnoredUsers()
{
    getContacts<IgnoreListService>("getAllIgnoredUsers", IGNORED::GET_IGNOREDLIST_SUCCESS);
}

void UserProxy::addIgnoredUser(int userId)
{
    changeContact("addIgnoredUser", userId, IGNORED::IGNRDLIST_ADD_USER_SUCCESS, "Failed.Ignored",
                  &IgnoreListService::add);
}

void UserProxy::removeIgnoredUser(int userId)
{
    changeContact("removeIgnoredUser", userId, IGNORED::IGNRDLIST_REM_USER_SUCCESS, "Failed.Ignored",
                  &IgnoreListService::remove);
}

void UserProxy::getCommunityInfo(int partnerId, int gameTypeId, int langId, int requestAttempt)
{
    Log::debug("UserProxy", "getCommunityInfo(): partnerId={0}, gameTypeId={1}, languageId={2}",
               {partnerId, gameTypeId, langId});
    // The ids travel in the request object as well as in the call, because the failure handler
    // reads the game type back from failure.request.
    const auto request = std::make_shared<SendLVO>(requestAttempt);
    request->partnerId = partnerId;
    request->gameTypeId = gameTypeId;
    request->languageId = langId;

    // Captures nothing, so this game type is the one attached to the answer and not the parameter
    // of the same name. The record is wrapped in a model together with that type before it goes
    // out.
    const auto valid = [](const SResult& answer) {
        const int gameTypeId = answer.data->gameTypeId;
        Log::debug("UserProxy", "onGetCommunityInfoResultHandler(): gameTypeId={0}", {gameTypeId});
        const auto community = std::make_shared<CommunityInfoStoreModel>(
            answer.record<CommunityInfoStoreDTO>(), uint(gameTypeId));
        notify(NotifConst::MODEL::USER::GET_COMMUNITY_INFO_SUCCESS,
               {.gameTypeId = gameTypeId, .communityModel = community});
    };
    // Whatever the kind of failure, the topic is notified with the game type and the failure is
    // then reported; only a fault adds the warning in the log.
    const auto failed = [](const CallFailure& failure) {
        if (failure.kind == CallFailure::Fault)
            Log::warn("UserProxy", "onGetCommunityInfoFaultHandler(): gameTypeId={0}",
                      {failure.request->gameTypeId});
        notify(NotifConst::MODEL::USER::GET_COMMUNITY_INFO_FAILED, failure.request->gameTypeId);
        failure.report();
    };
    CommunityService(heard("getCommunityInfo", valid, failed), request)
        .rpcGetCommunityInfo(m_sessionKey, partnerId, gameTypeId, langId);
}

}
