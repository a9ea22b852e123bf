/*
 * Connects the shared managers of friends, ignored players, guilds and rankings with the requests
 * that fill them. The updaters decide when a list is due and call back here, the request goes out
 * through UserProxy or OnlineUserService, and the answer is put into its manager. The managers'
 * own events come back here too, as requests for lists or as moves of guilds, from which at most
 * one toast is made for each new ranking.
 */
#include "session/social/managersmediator.h"

#include "base/log.h"
#include "models/requests/answers.h"
#include "models/social/communityinfostoremodel.h"
#include "remote/remotechannel.h"
#include "remote/services/onlineuserservice.h"
#include "session/game/gamcontrollermediator.h"
#include "session/game/gameproxy.h"
#include "session/social/friendsmanager.h"
#include "session/social/guildsmanager.h"
#include "session/social/guildsmanagerupdater.h"
#include "session/social/ignoremanager.h"
#include "session/social/managerupdater.h"
#include "session/social/onlineplayersmanager.h"
#include "session/social/onlineplayersmanagerupdater.h"
#include "session/social/recentcontactsmanager.h"
#include "session/social/topplayersmanager.h"
#include "session/social/topplayersmanagerupdater.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

namespace FRIENDS = NotifConst::MODEL::FRIENDSLIST;
namespace IGNORED = NotifConst::MODEL::IGNOREDLIST;
namespace GUILD = NotifConst::MODEL::GUILD;
namespace USER = NotifConst::MODEL::USER;
using NotifConst::MEDIATOR::SAVE_RECENT_CONTACT;

const QString Category = "ManagersMediator";

}

ManagersMediator::ManagersMediator()
    : Mediator(NAME)
{
    followRankings();
    followContacts();

    for (const Name moved : {GuildEvent::GUILD_MOVED_UP, GuildEvent::GUILD_MOVED_DOWN})
        GuildsManager::instance().listen<GuildEvent>(moved, this,
                                                     [this](GuildEvent& event) { onGuildMoved(event); });
    GuildsManager::instance().listen(GuildsManagerEvent::LIST_UPDATED, this,
                                     [this](Event&) { tellOfGuilds(); });
    FriendsManager::instance().listen(FriendsManagerEvent::FRIENDS_LIST_UPDATE_REQUEST, this,
                                      [this](Event&) { userProxy().getAllFriends(); });
    IgnoreManager::instance().listen(IgnoreManagerEvent::IGNORE_LIST_UPDATE_REQUEST, this,
                                     [this](Event&) { userProxy().getAllIgnoredUsers(); });
}

UserProxy& ManagersMediator::userProxy()
{
    return found(m_userProxy);
}

void ManagersMediator::onAdded()
{
    if (const auto& me = userProxy().playerInfo()) {
        FriendsManager::belongTo(int(me->userID()));
        IgnoreManager::belongTo(int(me->userID()));
        RecentContactsManager::belongTo(int(me->userID()));
    }
    // Cleared first, or the game types would be listed twice after a second sign-in. Besides the
    // two rankings, takeOnlinePlayers() needs them to sort out players.
    m_gameTypes.clear();
    if (const auto& known = userProxy().partnerSettings().gameTypesMax)
        for (const QVariant& gameType : known->items())
            m_gameTypes.append(gameType.toMap().value("data").toUInt());
    GuildsManagerUpdater::instance().runUpdating(
        m_gameTypes, [this](uint gameType) { userProxy().GetGuildList(int(gameType)); });
    TopPlayersManagerUpdater::instance().runUpdating(m_gameTypes, [this](uint gameType) {
        userProxy().getCommunityInfo(CoreSettings::partnerId(), int(gameType), CoreSettings::lang());
    });
    // There is one list for all players, so a single key stands where the rankings have game
    // types, and the callback ignores it.
    OnlinePlayersManagerUpdater::instance().runUpdating({OnlinePlayersManagerUpdater::Everybody},
                                                        [this](uint) { getAll(); });
    ManagerUpdater::instance().addManager(FriendsManager::instance(), FriendsPeriodMs);
    ManagerUpdater::instance().addManager(IgnoreManager::instance(), IgnoredPeriodMs);
    ManagerUpdater::instance().runUpdating();
}

// The schedules hold callbacks that capture this mediator, and the managers hold listeners that
// do. Both have to go before it does, as the shared instances don't belong to it.
void ManagersMediator::onDropped()
{
    ManagerUpdater::instance().removeAllManagers();
    ManagerUpdater::instance().stopUpdating();
    GuildsManagerUpdater::instance().stopUpdating();
    TopPlayersManagerUpdater::instance().stopUpdating();
    OnlinePlayersManagerUpdater::instance().stopUpdating();

    GuildsManager::instance().unlisten(this);
    FriendsManager::instance().unlisten(this);
    IgnoreManager::instance().unlisten(this);
    m_userProxy = nullptr;
}

void ManagersMediator::followRankings()
{
    on(GUILD::GET_GUILDS_LIST_SUCCESS, [](const GuildListAnswer& answer) {
        if (answer.gameTypeId > 0 && !answer.guilds.isNull())
            GuildsManager::instance().setGuildList(uint(answer.gameTypeId), answer.guilds);
    });
    // No ranking will come to mark this game type as updated, so the updater has to hear of the
    // failure.
    on(GUILD::GET_GUILDS_LIST_FAILED,
       [](int gameTypeId) { GuildsManagerUpdater::instance().onFailed(uint(gameTypeId)); });
    on(USER::GET_COMMUNITY_INFO_SUCCESS, [](const CommunityAnswer& answer) {
        const auto& community = answer.communityModel;
        // Where nobody is rated yet there may be no list at all.
        if (community && community->dto())
            TopPlayersManager::instance().setTopList(uint(answer.gameTypeId), community->topHundred());
        else
            TopPlayersManagerUpdater::instance().onFailed(uint(answer.gameTypeId));
    });
    on(USER::GET_COMMUNITY_INFO_FAILED,
       [](int gameTypeId) { TopPlayersManagerUpdater::instance().onFailed(uint(gameTypeId)); });
}

void ManagersMediator::followContacts()
{
    on(FRIENDS::GET_FRIENDSLIST_SUCCESS,
       [](const ModelList<FriendModel>& friends) { FriendsManager::instance().setFriendsList(friends); });
    // The answer names only the id, so the whole list is fetched for the new friend. A friend is
    // neither ignored nor a recent contact, hence the two removals.
    on(FRIENDS::FRDLIST_ADD_USER_SUCCESS, [](int userId) {
        FriendsManager::instance().requestUpdate();
        IgnoreManager::removeUser(userId);
        RecentContactsManager::removeUser(userId);
    });
    on(FRIENDS::FRDLIST_REM_USER_SUCCESS, &FriendsManager::removeUser);
    on(IGNORED::GET_IGNOREDLIST_SUCCESS, &IgnoreManager::setIgnored);
    // The mirror of adding a friend: whoever is ignored leaves the friends and the recent
    // contacts.
    on(IGNORED::IGNRDLIST_ADD_USER_SUCCESS, [this](int userId) {
        userProxy().getAllIgnoredUsers();
        FriendsManager::removeUser(userId);
        RecentContactsManager::removeUser(userId);
    });
    on(IGNORED::IGNRDLIST_REM_USER_SUCCESS, &IgnoreManager::removeUser);
    on(SAVE_RECENT_CONTACT, [this](const std::shared_ptr<User>& contact) {
        guarded(Category, "handleNotification()", [&] { saveRecentContact(contact); });
    });
}

void ManagersMediator::saveRecentContact(const std::shared_ptr<User>& contact)
{
    const auto& me = userProxy().playerInfo();
    // The throw ends up in guarded(), which wraps the only call.
    if (!contact || !me || !me->profile()) throw Failure("no contact, or nobody is signed in");
    // Neither the player himself nor anybody already listed is added.
    if (contact->id != int(me->profile()->userID()) && !RecentContactsManager::hasUser(contact->id))
        RecentContactsManager::add(contact);
}

bool ManagersMediator::isAtTable() const
{
    const auto poll = facade().getMediator<GamControllerMediator>();
    return poll && poll->isGamRunning();
}

// Asks for everybody online, unless a game is on and the list is known to be slow. How long the
// last one took is kept in m_listMs: after 800 ms no request goes out during a game, after 300 ms
// they go on.
void ManagersMediator::getAll()
{
    constexpr int AllTabs = -1;
    // Moves and news wait for as long.
    constexpr double LongestInAGameMs = 500;
    const auto game = facade().getProxy<GameProxy>();
    // The skipped request is reported as done, so the updater goes on with its schedule instead of
    // waiting for an answer.
    if (game && game->whereabouts.isAtGame() && m_listMs > LongestInAGameMs)
        return OnlinePlayersManagerUpdater::instance().onUpdated(OnlinePlayersManagerUpdater::Everybody);
    Log::debug(Category, "getAll(): tab = {0}", {AllTabs});
    // Until the answer arrives the list counts as endlessly slow. If it never does, none is asked
    // for during a game.
    m_listMs = qInf();
    // The time of asking is captured here, just before the request is sent.
    const auto arrived = [this, askedAt = Scheduler::now()](const SResult&) {
        m_listMs = Scheduler::now() - askedAt;
    };
    reporting(NAME + QString(".getAll"), [&] {
        OnlineUserService(
            heardBy(this, {.site = CallSite::of(NAME, "getAll"),
                           .valid = [this](const SResult& answer) { takeOnlinePlayers(answer); },
                           .arrived = arrived}))
            .getAll(userProxy().sessionKey(), AllTabs);
    });
}

void ManagersMediator::takeOnlinePlayers(const SResult& answer)
{
    auto players = recordsIn<OnlineUserDTO>(answer);
    // Players whose default rating belongs to no game type of the edition are dropped. With no
    // game types known, that is all of them.
    players.removeIf([this](const auto& player) { return !m_gameTypes.contains(uint(player->DefRatingId)); });
    OnlinePlayersManager::instance().setPlayersList(players);
    // With thousands online it would take a good part of the line.
    constexpr double BytesPerSecond = 4000;
    // The pause grows with the size of the answer: 200000 bytes give 1000 * 200000 / 4000 = 50000
    // ms, so the list takes 4000 bytes a second on average.
    OnlinePlayersManagerUpdater::instance().rest(
        OnlinePlayersManagerUpdater::Everybody, 1000 * double(RemoteChannel::answerBytes()) / BytesPerSecond);
}

// Called for each guild that moves while a ranking is merged, and keeps at most one text for
// tellOfGuilds(). A rise is told for guilds in the ranking of the player's own guild, a fall only
// for his own.
void ManagersMediator::onGuildMoved(const GuildEvent& event)
{
    const auto& me = userProxy().playerInfo();
    const auto myGuild = me && me->profile() ? me->profile()->Guild() : nullptr;
    // Without a guild of his own the player hears of no moves at all.
    if (!myGuild || myGuild->Id <= 0) return;

    const bool isMine = event.guild->Id == myGuild->Id;
    const bool wantsMine = isMine && CoreSettings::Notifications.myGuildStatus;
    // A guild that falls lifts all below it. The own guild is news before any other.
    if (!m_guildNews.isEmpty() && !isMine) return;
    QString text;
    if (event.type() == GuildEvent::GUILD_MOVED_UP) {
        // The own guild is looked up among the rankings to learn its game type. If it isn't
        // ranked, the rise of another guild is no news.
        const auto ranked = GuildsManager::instance().getGuild(myGuild->Id);
        if (!ranked || ranked->GameTypeId != event.guild->GameTypeId) return;
        // Either setting is enough for the rise of the own guild; other guilds need the general
        // one.
        if (!wantsMine && !CoreSettings::Notifications.guildStatus) return;
        text = isMine ? "Lobby.Bubbles.Notifs.MyGuildUp" : "Lobby.Bubbles.Notifs.GuildUp";
    } else {
        // wantsMine already implies the own guild, so the fall of any other ends here.
        if (!wantsMine) return;
        text = "Lobby.Bubbles.Notifs.MyGuildDown";
    }
    // A toast shows markup, and players choose the names of their guilds.
    m_guildNews =
        StringUtil::replace2(Res::getValue(text), {{"%%newPlace%%", event.guild->Place},
                                                   {"%%guildName%%", event.guild->Name.toHtmlEscaped()}});
}

// Runs on LIST_UPDATED, which GuildsManager raises after all moves of that ranking, so the choice
// among them is complete.
void ManagersMediator::tellOfGuilds()
{
    // The text is taken out before the check for a game: news that comes during one is dropped,
    // not shown later, and can't block the news of the next ranking.
    const QString news = std::exchange(m_guildNews, {});
    if (news.isEmpty() || isAtTable()) return;
    notify(NotifConst::SYSTEM::SHOW_BUBBLE_TIP, news);
}

}
