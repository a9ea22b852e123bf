/*
 * Ties contacts, chats and online players to the panel, and decides what the player is told of
 * them. From onAdded() on it listens to the managers: news of friends and new private messages
 * become toasts, and unread counts go to ChatProxy and to an open panel. A private chat is opened
 * by openPrivateChat(), which makes sure of a panel and a row before activate() selects it. Wishes
 * from the panel and from chat lines meet in playerAction(). Toasts and counts go on while there
 * is no panel, so what they share with it checks m_gui first.
 */
#include "chat/contacts/friendsandchatbasemediator.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "base/stringutil.h"
#include "chat/chats/chatmanager.h"
#include "chat/contacts/friendsandchatevent.h"
#include "chat/contacts/playeractions.h"
#include "chat/panel/friendsandchatui.h"
#include "chat/routing/chatbasemediator.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/bubbletip.h"
#include "models/game/gamedatalvo.h"
#include "models/requests/changescreenlvo.h"
#include "models/requests/infotablvo.h"
#include "models/requests/popuprequests.h"
#include "session/calls.h"
#include "session/chat/chatproxy.h"
#include "session/game/gameproxy.h"
#include "session/social/onlineplayersmanager.h"
#include "session/social/recentcontactsmanager.h"
#include "session/social/topplayersmanager.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/sound/audio.h"
#include "settings/sound/audiomanager.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/menuconst.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/onlineplayerstatus.h"

namespace mj {

namespace {

using OnlineEvent = OnlinePlayersManagerEvent;

const QString ContactsCategory = "FriendsAndChatBaseMediator";
constexpr int ToastMs = 6000;
/// Thousands can write at once, and each toast takes its time to be drawn; the eye sees no more than these.
constexpr int MostCrowdToasts = 4;
// The span within which toasts for strangers are counted against MostCrowdToasts.
constexpr double CrowdMs = 1000;

/// A toast shows markup, and players choose their names and those of their tables.
QString toastText(const QString& key, const QString& userName, const QString& gameName = {})
{
    return StringUtil::replace2(Res::getValue(key), {{"%%userName%%", userName.toHtmlEscaped()},
                                                     {"%%gameName%%", gameName.toHtmlEscaped()}});
}

/// The key of what there is to say about a friend; empty for nothing.
QString newsKey(const OnlineEvent& event)
{
    // Coming and going has one setting, changes at the tables another. With its setting off, the
    // key stays empty and tellOfFriend() shows nothing.
    if (event.type() == OnlineEvent::PLAYER_WENT_OFFLINE || event.type() == OnlineEvent::PLAYER_WENT_ONLINE) {
        if (!CoreSettings::Notifications.friendOnlineStatus) return {};
        return event.type() == OnlineEvent::PLAYER_WENT_ONLINE ? "Chat.Notifications.isOnline"
                                                               : "Chat.Notifications.wentOffline";
    }
    // Of the updates, only a change of "state" is news.
    if (event.property != "state" || !CoreSettings::Notifications.friendGameStatus) return {};
    const QString status = event.player()->status().status;
    if (status == OnlinePlayerStatus::FREE) return "Chat.Notifications.isNowAvailable";
    if (status == OnlinePlayerStatus::WAITING) return "Chat.Notifications.isWaiting";
    if (status == OnlinePlayerStatus::PLAYING) return "Chat.Notifications.isPlaying";
    return {};
}

void askForInfoTab(int tab, const QVariant& data)
{
    Notifier::notify(NotifConst::COMMAND::NAVSYSTEM::CHANGE_INFO_TAB,
                     std::make_shared<InfoTabLVO>(InfoTabLVO{tab, {}, data}));
}

void askForTableOf(const ContactPtr& row)
{
    // The table is known from the row's online information alone, so a wish without a row, as from
    // a chat line, ends here.
    if (!row || !row->onlineInformation())
        return Log::debug(ContactsCategory, "playerAction(): GameInfo requested, but no facm provided");
    const UserStatus status = row->onlineInformation()->status();
    GameDataLVO table;
    table.roomId = status.roomId;
    table.gameId = status.gameId;
    askForInfoTab(MenuConst::InfoTab::TABLE_INFO_ID, QVariant::fromValue(table));
}

/// Nothing here leads away from a table.
void turnTo(const QString& screen, const QVariant& data = {})
{
    if (!MApplication::isAtTable())
        Notifier::notify(MConst::NAVIGATION::CHANGE_SCREEN, ChangeScreenLVO{screen, data});
}

void soundNews()
{
    AudioManager::playSound(Audio::Sounds::Chat::NEW_MESSAGE);
}

/// The contact has gone from the group where he was tapped, and that of his own is closed.
void tellOfMoveTo(const QString& group)
{
    BubbleTip::show(Res::getStringP("Chat.MovedTo", {{"%%group%%", Res::getValue(group)}}), ToastMs);
}

// Names the toast about a sender's messages, so that activate() can close what tellOfWords() has
// shown. It differs from the "friend 7" of tellOfFriend(): news of user 7 and his messages don't
// share a subject.
QString aboutWordsOf(int userId)
{
    return "words " + QString::number(userId);
}

/// At a table, which has no button for the contacts, this line leads to the words once their toast has gone.
/// While more words only renew the toast, one line is enough. False when none was written.
bool noteWords(const User& sender, bool isRenewed)
{
    const auto chat = ChatManager::getChat(Chat::Public);
    // A player can be at a table before the public chat has changed to its room. False then lets
    // tellOfWords() remember the sender for JOIN_CHAT.
    if (chat->room() <= ChatBaseMediator::LobbyRoom) return false;
    const QString text = Res::getStringP("Chat.YouHaveNewMessagesFrom", {{"%%userName%%", sender.name}});
    // A line is known again by its whole text, the sender's name included.
    const auto isSame = [&](const ChatMessagePtr& line) { return line->message() == text; };
    if (isRenewed && std::ranges::any_of(chat->messages()->all(), isSame)) return false;
    ChatBaseMediator::note(sender, text);
    return true;
}

// Called when somebody is removed from the friends or the ignored, so that he can still be found
// among the recent contacts.
void keepAsRecent(const User& user)
{
    if (!user.name.isEmpty())
        Notifier::notify(NotifConst::MEDIATOR::SAVE_RECENT_CONTACT, std::make_shared<User>(user));
}

}

FriendsAndChatBaseMediator::FriendsAndChatBaseMediator(QObject* view, const QString& name)
    : Mediator(name.isEmpty() ? NAME.str() : name, view)
{
    namespace MODEL = NotifConst::MODEL;
    on(NotifConst::VIEW::OPEN_PRIVATE_CHAT, [this](const User& user) {
        openPrivateChat(user);
        // Who only reads what has come needs no keyboard.
        if (m_gui) Q_EMIT m_gui->chatUI()->addressed();
    });
    // Who waited for the game had only their toasts.
    on(NotifConst::MEDIATOR::JOIN_CHAT, [this] {
        // The senders are taken out first, so each is dealt with at one join only. Who has been
        // read meanwhile gets no line.
        for (const User& sender : std::exchange(m_wroteToWaiting, {}))
            if (ChatManager::getChat(sender.id)->hasUnreadMessages()) noteWords(sender, true);
    });
    on(MODEL::FRIENDSLIST::FRDLIST_ADD_USER_SUCCESS, [] { tellOfMoveTo("UI.Words.Friends"); });
    on(MODEL::IGNOREDLIST::IGNRDLIST_ADD_USER_SUCCESS, [] { tellOfMoveTo("UI.Words.Ignored"); });
    // A panel that came back after his last move would stand over who has won. The first word that he writes
    // may still be with the keyboard.
    on(NotifConst::COMMAND::SHOW_END_GAME_POPUP, [this] {
        if (m_gui && !m_gui->chatUI()->hasBegunText()) hideUI();
    });
    // Connected before onAdded() calls follow(), so that the first filling of the groups updates
    // the counts, too.
    connect(m_contacts.get(), &ContactGroups::rebuilt, this, &FriendsAndChatBaseMediator::showUnreadCounts);
}

void FriendsAndChatBaseMediator::onAdded()
{
    m_contacts->follow();
    for (const Name type :
         {OnlineEvent::PLAYER_WENT_ONLINE, OnlineEvent::PLAYER_WENT_OFFLINE, OnlineEvent::PLAYER_UPDATED})
        OnlinePlayersManager::instance().listen<OnlineEvent>(
            type, this, [this](OnlineEvent& event) { tellOfFriend(event); });
    // Until a whole list has come, tellOfFriend() keeps silent: players found online at the start
    // are no news.
    OnlinePlayersManager::instance().listen(OnlineEvent::PLAYERS_LIST_UPDATED, this,
                                            [this](Event&) { m_knowsWhoIsOnline = true; });
    ChatManager& chats = ChatManager::instance();
    chats.listen<ChatEvent>(ChatEvent::USER_ACTION, this, [this](ChatEvent& event) {
        onChatUserAction(event.data().value<ChatUserAction>());
    });
    chats.listen(ChatManagerEvent::HAS_UNREAD_MESSAGES_UPDATED, this, [](Event&) { soundNews(); });
    connect(&chats, &ChatManager::unreadChanged, this, &FriendsAndChatBaseMediator::showUnreadCounts);
    connect(&chats, &ChatManager::unreadGrew, this, &FriendsAndChatBaseMediator::tellOfWords);
}

void FriendsAndChatBaseMediator::onDropped()
{
    m_contacts->stopFollowing();
    OnlinePlayersManager::instance().unlisten(this);
    ChatManager::instance().unlisten(this);
    reporting(NAME.str() + "[destroy]", [this] {
        if (isShownUI()) removeGUI();
    });
}

// News

void FriendsAndChatBaseMediator::tellOfFriend(const OnlineEvent& event) const
{
    if (!m_knowsWhoIsOnline) return;
    const auto& player = event.player();
    // An event without a player ends here, as does one about somebody who isn't a friend or whose
    // notifications are off.
    const ContactPtr row = player ? m_contacts->fcFriends.find(player->userId()) : nullptr;
    if (!row || !row->notificationsEnabled) return;
    // The same subject marks his toast below and closes it once he sits in the same game.
    const QString subject = "friend " + QString::number(player->userId());
    // Who sits with him is no news.
    if (need<GameProxy>()->getUserByID(player->userId())) return BubbleTip::closeAbout(subject);
    if (const QString key = newsKey(event); !key.isEmpty())
        BubbleTip::show(toastText(key, player->userName(), player->status().gameName), ToastMs)
            ->setSubject(subject);
}

// A friend gets a toast whenever unread messages have come. A stranger gets one only if nothing of
// his was unread before, and while the crowd's limit allows it.
void FriendsAndChatBaseMediator::tellOfWords(const Chat& chat, uint before)
{
    const bool isFriend = bool(m_contacts->fcFriends.find(chat.id()));
    const ContactPtr row = m_contacts->find(chat.id());
    // The toast needs a name, and only a row in one of the groups has it.
    if (!row) return Log::warn(ContactsCategory, "tellOfWords(): cannot find user with id={0}", {chat.id()});
    const User sender{row->id(), row->name()};
    // The span begins with the first messages after the last one has run out. If strangers write
    // at 0, 100, 200, 300 and 400 ms, the fifth is passed over; from 1000 ms on the count starts
    // again at 0.
    if (Scheduler::now() - m_crowdSince >= CrowdMs) {
        m_crowdSince = Scheduler::now();
        m_crowdToasts = 0;
    }
    // Friends are neither counted nor held back. A line written at a table for a stranger counts
    // like a toast.
    if (!isFriend && m_crowdToasts >= MostCrowdToasts) return;
    // A stranger gets one word until he is read, as he may go on for ever, and a line at each table: there
    // nothing else tells of what is unread.
    if (before && !isFriend) return void(m_crowdToasts += noteWords(sender, true));
    m_crowdToasts += !isFriend;
    auto* toast =
        BubbleTip::show(toastText("Chat.YouHaveNewMessagesFrom", row->name()), ToastMs, {}, {}, {}, false);
    // The sender is captured by value, since the toast may be tapped long after this call has
    // ended.
    connect(toast, &BubbleTip::chosen, this, [=, this] { openPrivateChat(sender); });
    // True when a toast about him was there already; noteWords() then writes no second line.
    const bool isRenewed = toast->setSubject(aboutWordsOf(sender.id));
    // Without a line, as when the table's room isn't joined yet, he waits for JOIN_CHAT. The id is
    // the key, so ten messages leave one entry.
    if (!noteWords(sender, isRenewed) && MApplication::isAtTable()) m_wroteToWaiting[sender.id] = sender;
}

void FriendsAndChatBaseMediator::showUnreadCounts()
{
    // unreadCount() counts a contact in one group only, so the three may be added up.
    const uint friends = m_contacts->unreadCount(m_contacts->fcFriends);
    const uint ignored = m_contacts->unreadCount(m_contacts->fcIgnored);
    const uint recent = m_contacts->unreadCount(m_contacts->fcRecents);
    // Comes before the check for a panel, since the total is wanted without one, too.
    need<ChatProxy>()->setUnreadCount(int(friends + ignored + recent));
    if (!m_gui) return;
    // A row's unread mark is worked out when the view reads it, so the rows have to be announced
    // as changed.
    m_contacts->refresh();
    m_gui->setUnreadCounts(friends, ignored, recent);
}

// The panel

void FriendsAndChatBaseMediator::guiCreated()
{
    using Choice = FriendsAndChatEvent;
    m_gui->listen<ActionEvent>(ActionEvent::ACTION, this, [this](ActionEvent& event) {
        event.stopPropagation();
        onPanelAction(event);
    });
    m_gui->listen<Choice>(Choice::FR_AND_C_SELECTED, this, [this](Choice& event) { activate(event.facm()); });
    m_gui->listen<Choice>(Choice::FR_AND_C_ACTION, this, [this](Choice& event) {
        event.stopPropagation();
        // Id and name are passed beside the row, because playerAction() also serves chat lines,
        // which have no row.
        if (const ContactPtr& row = event.facm()) playerAction(event.action(), {row->id(), row->name()}, row);
    });
    // The panel gets its contacts before the counts and the selection that refer to them.
    m_gui->setContacts(m_contacts);
    soundNews();
    showUnreadCounts();
    // Forgets the contact chosen in an earlier panel. Otherwise activate() would take him for the
    // present one and return early when he is opened again, and the new panel would never hear of
    // him.
    activate(nullptr);
}

void FriendsAndChatBaseMediator::activate(const ContactPtr& row)
{
    if (row == m_active) return;
    m_active = row;
    // A chat that exists already brings no CHAT_CREATED, so the row is given its chat here in
    // either case.
    if (row && !row->chat()) row->setChat(ChatManager::getChat(row->id()));
    // Who opens the chat no longer needs the toast that leads to it.
    if (row) BubbleTip::closeAbout(aboutWordsOf(row->id()));
    if (m_gui) m_gui->setActiveFACModel(row);
}

void FriendsAndChatBaseMediator::openPrivateChat(const User& user)
{
    if (user.id <= 0 || user.name.isEmpty())
        return Log::warn(ContactsCategory, "openPrivateChat(): no such user: id={0}, name={1}",
                         {user.id, user.name});
    // From here on m_gui is used without a check, so the panel must be there first.
    if (!isShownUI()) showUI();
    m_gui->bringBack();
    // The system's id is that of the public chat: as a contact it would have private words said in public.
    if (user.id == Chat::Public) return activate(m_gui->publicFChat());
    // A newcomer gets his row when the updated list of recent contacts runs through rebuild(). The
    // lookup after this depends on it: without a row, activate() gets null and nobody is selected.
    if (!m_contacts->find(user.id)) RecentContactsManager::add(std::make_shared<User>(user));
    activate(m_contacts->find(user.id));
    // To the newest words, also where it was open already.
    Q_EMIT m_gui->chatUI()->chatChanged();
}

void FriendsAndChatBaseMediator::onPanelAction(const ActionEvent& event)
{
    // RESIZE brings "w" and "h", DRAG_COMPLETE "x" and "y"; a value that is absent reads as 0.
    const QVariantMap data = event.data().toMap();
    if (event.action() == FriendsAndChatUI::CLOSE) {
        hideUI();
    } else if (event.action() == FriendsAndChatUI::RESIZE) {
        m_settings.width = data["w"].toInt();
        m_settings.height = data["h"].toInt();
    } else if (event.action() == FriendsAndChatUI::DRAG_COMPLETE) {
        m_settings.x = data["x"].toInt();
        m_settings.y = data["y"].toInt();
    } else if (event.action() == FriendsAndChatUI::SHOW_NOTIFICATION_SETTINGS) {
        turnTo(MEnum::Screen::SETTINGS, "notifications");
    }
}

// Actions

void FriendsAndChatBaseMediator::onChatUserAction(const ChatUserAction& wish)
{
    if (wish.action.isEmpty() || !wish.chatMessage)
        return Log::warn(ContactsCategory, "onChatUserAction(): chat action or model is null ({0} | {1})",
                         {wish.action, bool(wish.chatMessage)});
    // Without a row, GAME_INFO is merely logged and the notification actions do nothing.
    playerAction(wish.action, {wish.chatMessage->userId(), wish.chatMessage->userName()}, nullptr);
}

void FriendsAndChatBaseMediator::playerAction(const QString& action, const User& user, const ContactPtr& row)
{
    using namespace PlayerActions;
    if (action == SHOW_INFO) {
        askForInfoTab(MenuConst::InfoTab::PLAYER_INFO_ID, user.id);
    } else if (action == GAME_INFO) {
        askForTableOf(row);
    } else if (action == PRIVATE_MESSAGE) {
        // Sent as a notification, so that the handler in the constructor also emits addressed(). A
        // tapped toast calls openPrivateChat() directly and goes without that.
        notify(NotifConst::VIEW::OPEN_PRIVATE_CHAT, user);
    } else if (action == RANK_SELECTED) {
        // The screen needs the gameTypeId from the list of top players; for somebody not in it
        // nothing happens.
        if (const auto player = TopPlayersManager::instance().getPlayer(user.id))
            turnTo(MEnum::Screen::COMMUNITY,
                   QVariantMap{{"gameTypeId", player->gameTypeId()}, {"playerId", user.id}});
    } else if (action == ADD_FRIEND) {
        // This and the next three change no row themselves: the groups follow when the manager's
        // list reports its update.
        need<UserProxy>()->addFriend(user.id);
    } else if (action == REMOVE_FRIEND) {
        need<UserProxy>()->removeFriend(user.id);
        keepAsRecent(user);
    } else if (action == ADD_IGNORE) {
        need<UserProxy>()->addIgnoredUser(user.id);
    } else if (action == REMOVE_IGNORE) {
        need<UserProxy>()->removeIgnoredUser(user.id);
        keepAsRecent(user);
    } else if (row && (action == NOTIFICATIONS_ON || action == NOTIFICATIONS_OFF)) {
        // The action names the state before the tap, so NOTIFICATIONS_OFF turns them on.
        row->notificationsEnabled = action == NOTIFICATIONS_OFF;
        // Stored as well, because rebuild() reads the setting whenever a friend gets a new row.
        CoreSettings::F_Notifications.setTurnedOff(uint(user.id), !row->notificationsEnabled);
    }
}

}
