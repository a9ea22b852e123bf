/*
 * Moves the client from one chat room to the next, posts the player's comings and goings, and
 * sorts what the polls bring into control messages, which are acted on, and talk, which is passed
 * on over the bus. A join request sets the shown chat at once while the joined one changes later,
 * and comparing these ids tells whether he is still on his way. At a table, seated clients count
 * the spectators from JOINED and LEFT messages and tell the others the number. Private control
 * messages are looked up in tables of handlers, and a server notice goes on from there to a table
 * of its own.
 */
#include "chat/routing/chatbasemediator.h"

#include "base/clock.h"
#include "base/log.h"
#include "base/scheduler.h"
#include "bus/applicationfacade.h"
#include "chat/chats/chatmanager.h"
#include "models/requests/gamerequests.h"
#include "session/chat/chatproxy.h"
#include "session/game/gamcontrollermediator.h"
#include "session/game/gameproxy.h"
#include "session/social/ignoremanager.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"
#include "settings/vocabulary/states.h"

#include <QRegularExpression>

namespace mj {

namespace {

namespace CHAT = NotifConst::MODEL::CHAT;
namespace COMMAND = NotifConst::COMMAND;
namespace MEDIATOR = NotifConst::MEDIATOR;

const QString Category = "ChatBaseMediator";
/// Gives the old room's poll the time to bring its last messages.
constexpr int RoomChangeDelay = 1500;
/// Without a room he hears only private messages, so a join that failed is tried until it works.
constexpr int NextTryDelay = 10000;

// These words travel in the presence messages, and countSpectator() compares what arrives with
// them, so a changed spelling would stop the counting between clients.
QString flagText(bool flag)
{
    return flag ? "true" : "false";
}

// For the id 4 it looks up "Enum.GameTypeShort.4" and "Enum.GameTypes.4" and puts the second in
// brackets after the first.
QString gameTypeText(const QString& id)
{
    return Res::getValue("Enum.GameTypeShort." + id) + " (" + Res::getValue("Enum.GameTypes." + id) + ')';
}

/// While the seats aren't known, anybody may be.
bool mayBeSeated(const GameProxy& game, int userId)
{
    const auto& players = game.players();
    return players.isEmpty() || std::any_of(players.begin(), players.end(), [=](const GameUserPtr& player) {
               return int(player->userId()) == userId;
           });
}

/// Some clients say in words what a table's room is told of who has come.
bool isArrival(const QString& text)
{
    // The pattern is tied to the end of the text and allows punctuation there: "Ann joined as
    // player." matches, "Ann joined as player two" does not.
    static const QRegularExpression words("\\bjoined as (spectator|requester|participant|player)\\W*$");
    return words.match(text).hasMatch();
}

/// The first two numbers of a field; nothing when one is missing or makes no sense.
std::optional<std::pair<int, int>> twoIds(const QString& body)
{
    // A missing part comes back as an empty string, and toInt() makes 0 of it as of any text that
    // is no number, so the one test for positive ids covers every case.
    const QStringList parts = body.split(ControlMessage::PART);
    const int first = parts.value(0).toInt(), second = parts.value(1).toInt();
    if (first <= 0 || second <= 0) return {};
    return std::pair(first, second);
}

}

ChatBaseMediator::ChatBaseMediator(QObject* view, const QString& name)
    : Mediator(name.isEmpty() ? NAME.str() : name, view)
{
    on(MEDIATOR::JOIN_CHAT, &ChatBaseMediator::handleJoinChat);
    on(CHAT::JOIN_CHAT_SUCCESS, &ChatBaseMediator::handleJoinChatSuccess);
    on(NotifConst::MODEL::CALL_FAILED, {ChatProxy::NAME, "join"}, &ChatBaseMediator::handleJoinChatFailure);
    on(CHAT::PRIVATE_MESSAGES_UPDATED, &ChatBaseMediator::handlePrivateMessagesUpdated);
    on(CHAT::PUBLIC_MESSAGES_UPDATED, &ChatBaseMediator::handlePublicMessagesUpdated);
    on(CHAT::PUBLIC_MESSAGE_ADD_TEXT, &ChatBaseMediator::handlePublicMessageAddText);
    on(MEDIATOR::SHOW_DRAGON_CHIPS_INFO, [] { notify(COMMAND::REFRESH_ACCOUNT); });
    // The order of the fields is part of the message's format: room, game, the game's name, then
    // the player's own words.
    writeInvitations(MEDIATOR::INVITE_SEND, UserKind::INVITE, [](const SendInvitationLVO& invitation) {
        return QStringList{QString::number(invitation.roomID), QString::number(invitation.gameID),
                           invitation.gameName, invitation.message};
    });
    // An acceptance has nothing to add, yet it is given one empty field, because read() acts on
    // this kind only in a message that has fields.
    writeInvitations(MEDIATOR::INVITE_ACC_SEND, UserKind::INVITE_ACCEPTED,
                     [](const SendInvitationLVO&) { return QStringList{""}; });
    writeInvitations(MEDIATOR::INVITE_DECL_SEND, UserKind::INVITE_DECLINED,
                     [](const SendInvitationLVO& invitation) { return QStringList{invitation.message}; });

    // The shown id is set before the join, so that both ids agree once it succeeds. No presence is
    // posted for this room, since handleJoinChatSuccess() asks for an id above LobbyRoom.
    guarded(Category, "join()", [] {
        chatProxy().setShownChatID(LobbyRoom);
        chatProxy().join(LobbyRoom);
    });
}

ChatProxy& ChatBaseMediator::chatProxy()
{
    return *need<ChatProxy>();
}

GameProxy& ChatBaseMediator::gameProxy()
{
    return *need<GameProxy>();
}

UserInfoStoreModel& ChatBaseMediator::me()
{
    return *required(need<UserProxy>()->playerInfo());
}

bool ChatBaseMediator::isGamRunning()
{
    const auto poll = facade().getMediator<GamControllerMediator>();
    return poll && poll->isGamRunning();
}

bool ChatBaseMediator::isAtGame()
{
    return !facade().hasMediator(PopupsMobile::WAITING_GAME_MOBILE) &&
           (isGamRunning() || need<GameProxy>()->whereabouts.isAtGame());
}

// The delayed join and the next try are both scheduled in this object's name. Left pending, they
// would still join a room after the mediator was dropped.
void ChatBaseMediator::onDropped()
{
    Scheduler::cancelAll(this);
}

// The room

void ChatBaseMediator::handleJoinChat(const JoinChatRequest& request)
{
    const int chatId = request.chatId;
    if (!chatId) return Log::warn(Category, "handleJoinChat(): chat id = 0");
    ChatProxy& chat = chatProxy();
    const int joinedId = chat.joinedChatID();
    // Has to be read before the two timers are cancelled below. A pending one means that an
    // earlier request is still under way, and if he came from a table, its room has been told that
    // he left.
    const bool isLeaving = Scheduler::isPending(m_delayedJoin) || Scheduler::isPending(m_nextTry);
    const auto talk = ChatManager::getChat(Chat::Public);
    // Before what waited to be said in the old room comes back.
    request.staysAtTable ? talk->alsoHear(chatId) : talk->changeRoom(chatId);
    // Who comes back while he is on his way to another room has to join anew.
    if (chatId == joinedId && chatId == chat.shownChatID()) {
        Log::warn(Category, "handleJoinChat(): chat {0} is joined already", {chatId});
        return startChatPoll();
    }
    // Set now rather than when the join succeeds: read() compares each message's room with this
    // id, so late control messages from the old room no longer touch the new room's count.
    chat.setShownChatID(chatId);
    Scheduler::cancel(m_nextTry);
    Scheduler::cancel(m_delayedJoin);
    // The new room starts with a clean record; what somebody said of himself at the last table
    // would otherwise hide his first message here.
    m_isPresent.clear();
    // Kept for the LEFT message below, which speaks of the old room, while the field already takes
    // the value for the new one.
    const bool wasAccountant = m_imAccountant;
    const bool isTable = chatId > LobbyRoom;
    m_imAccountant = isTable && request.imAccountant;
    // The count starts from the number the request brings and is then moved by the messages of the
    // room. The lobby has no spectators, so there it is 0.
    setJoinedCount(isTable ? request.numOfParticipants : 0);
    // Coming from the lobby or from no room, he has nobody to say goodbye to, and the join goes
    // out without delay.
    if (joinedId <= LobbyRoom) return chat.join(chatId);
    if (!isLeaving) postPresence(PublicKind::LEFT, wasAccountant);
    startChatPoll();
    // Going from table 57 to 80 posts LEFT while 57 is still joined, polls, and joins 80 after
    // 1500 ms. A request for 90 within that time cancels the join of 80, posts no second LEFT and
    // starts the wait again.
    m_delayedJoin = Scheduler::after(this, RoomChangeDelay, [chatId] { chatProxy().join(chatId); });
}

void ChatBaseMediator::handleJoinChatSuccess()
{
    startChatPoll();
    const ChatProxy& chat = chatProxy();
    // When another room was asked for while this join was under way, the ids differ and the
    // arrival is not announced: he is already on his way out.
    if (chat.joinedChatID() > LobbyRoom && chat.joinedChatID() == chat.shownChatID())
        postPresence(PublicKind::JOINED, m_imAccountant);
}

void ChatBaseMediator::handleJoinChatFailure()
{
    // The error may have ended the session.
    const auto chat = facade().getProxy<ChatProxy>();
    if (!chat) return;
    // The poll of the old room, or of none, brings the private messages just as well.
    startChatPoll();
    // At most one next try may wait, however many joins fail in a row.
    Scheduler::cancel(m_nextTry);
    // The room is looked up when the time has come, not when the join failed, since another may be
    // wanted or joined by then. A try that fails leads back to this handler, which sets the next
    // one.
    m_nextTry = Scheduler::after(this, NextTryDelay, [] {
        const int shown = chatProxy().shownChatID();
        if (chatProxy().joinedChatID() != shown) chatProxy().join(shown);
    });
}

void ChatBaseMediator::startChatPoll()
{
    // Does nothing while a table's poll runs, so the callers need not ask first.
    if (!isGamRunning()) notify(NotifConst::GAM::START, Enum::GAMtypes::CGAM.str());
}

void ChatBaseMediator::postPresence(const QString& kind, bool isPlayer)
{
    // Writes a single field whose parts are the user id, the name and the flag. read() takes the
    // id from part 0 and the flag from part 2, so the order must stay as it is.
    const UserInfoStoreModel& player = me();
    const QStringList parts{QString::number(player.userID()), required(player.profile())->userName(),
                            flagText(isPlayer)};
    chatProxy().postMessage(ControlMessage::write(kind, {parts.join(ControlMessage::BAR.str())}));
}

// A number below zero is taken as zero, and an unchanged one is not announced. With a count of 0,
// one more leaver asks for -1, which becomes 0 again, and no listener is told.
void ChatBaseMediator::setJoinedCount(int count)
{
    count = qMax(count, 0);
    if (m_joinedCount == count) return;
    m_joinedCount = count;
    notify(MEDIATOR::CHAT_SPECTATORS_COUNT_UPDATED, count);
}

// Public messages

void ChatBaseMediator::handlePublicMessagesUpdated(const ModelList<ChatMessageModel>& messages)
{
    // The limit of one notice holds within one batch. Without this, a player who left once would
    // never be noticed leaving again.
    m_noticed.clear();
    ChatManager::addTogether([&] {
        for (const auto& message : messages)
            guarded(Category, "handlePublicMessagesUpdated()", [&] { read(message); });
    });
    // Once for all of them: who comes and goes a hundred times must not make this client talk as much.
    if (std::exchange(m_isCountUntold, false))
        chatProxy().postMessage(
            ControlMessage::write(PublicKind::MEMBERS_COUNT, {QString::number(m_joinedCount)}));
}

void ChatBaseMediator::read(const std::shared_ptr<ChatMessageModel>& message)
{
    const ControlMessage control(message->message());
    // A text without fields gets an empty kind, so it matches none of the control branches and
    // goes on as talk.
    const QString kind = control.hasFields() ? control.kind() : QString();
    const QStringList parts = control.field(0).split(ControlMessage::BAR);
    // While he is on his way to the next room, the polls go on bringing what is said in the last one.
    const bool isHere = message->chatId() == chatProxy().shownChatID();
    // Everybody can write such a text, but only about himself.
    const bool isAboutSender = isHere && parts.value(0).toInt() == message->userId();
    if (kind == PublicKind::VOICE) {
        // A known kind that fails its test still ends in its own branch, so it is dropped and not
        // shown as talk.
        if (!isAboutSender || !isNoticed(message->userId(), kind)) return;
        notify(MEDIATOR::SHOW_VOICE_CHAT_TIP,
               {.playerId = parts.value(0).toInt(), .messageId = parts.value(1).toInt()});
    } else if (kind == PublicKind::JOINED) {
        // An arrival puts no line in the room; it can only move the count.
        if (isAboutSender) countSpectator(message->userId(), parts.value(2), true);
    } else if (kind == PublicKind::LEFT) {
        if (!isAboutSender) return;
        // In the lobby nobody goes, and whoever wrote this there would speak with the system's voice. When
        // the game is over, everybody's client goes there, though they all still sit before the results.
        if (chatProxy().shownChatID() > LobbyRoom &&
            gameProxy().currentGameState() != States::Game::COMPLETED && isNoticed(message->userId(), kind))
            notify(CHAT::PUBLIC_MESSAGE_ADD_TEXT,
                   Res::getStringP("Chat.Left", {{"%%userName%%", message->userName()}}));
        // Stands outside the condition above, so a spectator is counted out even where no line is
        // shown, for instance because the player ignores him.
        countSpectator(message->userId(), parts.value(2), false);
    } else if (kind == PublicKind::MEMBERS_COUNT) {
        // A client that counts for itself keeps its own number and does not let another's
        // overwrite it.
        if (isHere && !m_imAccountant && mayBeSeated(gameProxy(), message->userId()))
            setJoinedCount(control.number(0));
    } else if (!isArrival(message->message())) {
        notify(CHAT::PUBLIC_MESSAGE_ADD, message);
    }
}

// Asking uses up the notice: the first true answer records the pair, and the next question gets
// false. Callers therefore put it last among their conditions, or a message that fails another
// test would silence a later one that passes.
bool ChatBaseMediator::isNoticed(int userId, const QString& kind)
{
    if (IgnoreManager::hasUser(userId) || m_noticed.contains({userId, kind})) return false;
    m_noticed.insert({userId, kind});
    return true;
}

// Only a change of state moves the count, and somebody not heard of yet is taken to have been in
// the opposite state. With a count of 2, the first JOINED from user 7 gives 3, a repeated one
// changes nothing, and his LEFT gives 2 again. A LEFT from somebody unheard of also takes one off,
// since he may have been in the number the room began with.
void ChatBaseMediator::countSpectator(int userId, const QString& isPlayer, bool isPresent)
{
    // The flag has to be exactly the word for false. Players, and messages in which the part is
    // missing, are passed over.
    if (!m_imAccountant || isPlayer != flagText(false)) return;
    if (m_isPresent.value(userId, !isPresent) == isPresent) return;
    m_isPresent[userId] = isPresent;
    setJoinedCount(m_joinedCount + (isPresent ? 1 : -1));
    m_isCountUntold = true;
}

void ChatBaseMediator::handlePublicMessageAddText(const QString& text)
{
    note({SystemUser, Res::getValue("Chat.System")}, text);
}

void ChatBaseMediator::note(const User& author, const QString& text)
{
    const auto record = std::make_shared<ChatMessageDTO>();
    // The line is made up on this client, so there is no message of the server whose id it could
    // carry.
    record->Id = 0;
    record->Colour = "FF0000";
    record->UserId = author.id;
    record->UserName = author.name;
    record->Message = text;
    record->PostTime = Clock::dateTime();
    notify(CHAT::PUBLIC_MESSAGE_ADD, std::make_shared<ChatMessageModel>(record));
}

// Private messages

void ChatBaseMediator::handlePrivateMessagesUpdated(const ModelList<PrivateChatMessageModel>& messages)
{
    ChatManager::addTogether([&] {
        for (const auto& message : messages)
            guarded(Category, "handlePrivateMessagesUpdated()", [&] { read(message); });
    });
}

void ChatBaseMediator::read(const std::shared_ptr<PrivateChatMessageModel>& message)
{
    using Self = ChatBaseMediator;
    using Message = PrivateChatMessageModel;
    using Fields = ControlMessage;
    using Handler = void (*)(Self&, const Message&, const Fields&);

    /// What other clients act on. It is no text to show either.
    static const Handler nothing = [](Self&, const Message&, const Fields&) {};
    /// Acted on only when they are addressed to the player.
    static const QHash<QString, Handler> userKinds{
        {UserKind::GUILD_REQUEST_ACCEPTED, nothing},
        {UserKind::GUILD_REQUEST_DECLINED, nothing},
        {UserKind::GUILD_ACCEPTED, nothing},
        {UserKind::GUILD_DECLINED, nothing},
        {UserKind::GUILD_INVITE, nothing},
        {UserKind::INVITE_ACCEPTED,
         [](Self& self, const Message& m, const Fields&) { self.pmSysAccept(m.fromUserId(), m.fromName()); }},
        {UserKind::INVITE_DECLINED,
         [](Self& self, const Message& m, const Fields& f) {
             // The reason is the one field that the answer to INVITE_DECL_SEND is written with.
             self.pmSysDecline(m.fromUserId(), m.fromName(), f.field(0));
         }},
        {UserKind::INVITE,
         [](Self& self, const Message& m, const Fields&) {
             // With invitations switched off, the message ends here, and the sender gets no answer
             // from this code. Otherwise the whole text is handed over with its fields still
             // unread.
             if (PartnerSettings::SETTINGS.inviteEnabled)
                 self.pmSysInvite(m.fromUserId(), m.fromName(), m.message());
         }},
    };
    /// Believed only from the system user.
    static const QHash<QString, Handler> systemKinds{
        {SystemKind::TOUR_NEW_ROUND,
         [](Self& self, const Message&, const Fields& f) { self.pmTourNewRound(f.field(0)); }},
        {SystemKind::NOTIFICATION,
         [](Self& self, const Message&, const Fields& f) { self.pmSysNotify(f.field(0), f.field(1)); }},
        {SystemKind::INFORMATION,
         [](Self& self, const Message&, const Fields& f) { self.pmSysInf(f.field(0)); }},
        {SystemKind::COLLUSION, nothing},
        {SystemKind::ALERT, nothing},
        {SystemKind::JACKPOT, nothing},
    };

    const Fields fields(message->message());
    // The server has one without fields; from a player it is a word like any other.
    const bool isControl =
        fields.hasFields() || (fields.kind() == SystemKind::COLLUSION && message->fromUserId() == SystemUser);
    // A kind in neither table, like a text that is no control message, leaves both handlers null
    // and is passed on as private talk.
    const Handler ofUser = isControl ? userKinds.value(fields.kind()) : nullptr;
    const Handler ofSystem = isControl ? systemKinds.value(fields.kind()) : nullptr;
    // Once a kind is known, it can't fall through to the chat. Addressed to somebody else, or in
    // the system's table but from another sender, it is dropped without a word.
    if (ofUser) {
        if (message->toUserId() == required(me().profile())->userID()) ofUser(*this, *message, fields);
    } else if (ofSystem) {
        if (message->fromUserId() == SystemUser) ofSystem(*this, *message, fields);
    } else {
        pmPrivateMessage(message->fromUserId(), message->fromName(), message->toUserId(), message->toName(),
                         message);
    }
}

void ChatBaseMediator::pmPrivateMessage(int, const QString&, int, const QString&,
                                        const std::shared_ptr<PrivateChatMessageModel>& message)
{
    notify(CHAT::PRIVATE_MESSAGE_ADD, message);
}

void ChatBaseMediator::writeInvitations(const Topic<std::shared_ptr<SendInvitationLVO>>& topic, Name kind,
                                        QStringList (*fields)(const SendInvitationLVO&))
{
    // The handler runs long after this call has returned, so the topic, the kind and the function
    // that picks the fields are all captured by value.
    on(topic, [=, this](const std::shared_ptr<SendInvitationLVO>& invitation) {
        if (!invitation) return Log::warn(Category, "{0}: no invitation", {topic.str()});
        // The answers to invitations are written without him as well.
        const auto tell = [=, this, isHis = kind == UserKind::INVITE] {
            if (isHis) invitationFailed(invitation);
        };
        // The callback holds the shared pointer itself, so the invitation is still there for
        // invitationFailed() after this handler has ended.
        chatProxy().postPrivateMessage(invitation->targetPlayerId,
                                       ControlMessage::write(kind, fields(*invitation)), tell);
    });
}

void ChatBaseMediator::invitationFailed(const std::shared_ptr<SendInvitationLVO>&)
{
    notify(NotifConst::SYSTEM::SHOW_BUBBLE_TIP, Res::getValue("Chat.NotSent"));
}

// Notices of the server

void ChatBaseMediator::pmSysNotify(const QString& name, const QString& body)
{
    // Name and body are packed up so that a notice that came as a chat message takes the same way
    // as one handed to onServerNotification() directly.
    ServerNotifDTO notification;
    notification.name = name;
    notification.body = body;
    onServerNotification(notification);
}

void ChatBaseMediator::onServerNotification(const ServerNotifDTO& notification)
{
    namespace Notif = Enum::ServerNotif;
    using Handler = void (*)(ChatBaseMediator&, const QString& body);
    static const Handler refreshAccount = [](ChatBaseMediator&, const QString&) {
        notify(COMMAND::REFRESH_ACCOUNT);
    };
    // The table is built once and shared by all instances, so its handlers capture nothing and get
    // the mediator passed in. Through it the virtual methods reach a subclass's version.
    static const QHash<QString, Handler> handlers{
        {Notif::GAME_AUTOSEAT, [](ChatBaseMediator&, const QString& body) { moveToTable(body); }},
        {Notif::REFRESH_GAMETAB, [](ChatBaseMediator&, const QString& body) { refreshGameTab(body); }},
        {Notif::OFFER_INVITETOSTART_OK, refreshAccount},
        {Notif::RELOAD_ACCOUNT, refreshAccount},
        {Notif::RELOAD_CHIPS, refreshAccount},
        {Notif::EMAIL_UNVERIFIED,
         [](ChatBaseMediator& self, const QString&) { self.sysnotif_EmailUnverified(); }},
        {Notif::EMAIL_BONUS,
         [](ChatBaseMediator& self, const QString& body) { self.sysnotif_EmailBonus(body); }},
        {Notif::CHIP_BONUS_FRIENDS,
         [](ChatBaseMediator& self, const QString& body) { self.sysnotif_ChipBonusFriends(body); }},
        {Notif::GUILD_WIN, [](ChatBaseMediator& self, const QString& body) { self.sysnotif_GuildWin(body); }},
        {Notif::TOP_100, [](ChatBaseMediator& self, const QString& body) { self.sysnotif_Top100(body); }},
        {Notif::NEW_MEMBER_PROMO,
         [](ChatBaseMediator& self, const QString& body) { self.sysnotif_NewMemberPromo(body); }},
        {Notif::OFFER_FULLVERSION,
         [](ChatBaseMediator&, const QString&) {
             notify(NotifConst::VIEW::OFFER_FULLVERSION, "type=mobile");
         }},
    };
    // A name that isn't in the table gives a null handler, and the notice is ignored.
    if (const Handler handler = handlers.value(notification.name)) handler(*this, notification.body);
}

void ChatBaseMediator::moveToTable(const QString& body)
{
    const auto ids = twoIds(body);
    if (!ids) return Log::warn(Category, "moveToTable(): no table");
    const Whereabouts& here = gameProxy().whereabouts;
    // A repeated notice must not pull him out of the seat he already has. If he is at that table
    // without a seat, he goes on and joins it anew.
    if (here.isAt(ids->second) && here.hasSeat()) return;
    // The old game is left before the new one is joined. With the ids 3 and 812 in the body, he
    // leaves whatever game he had joined and then joins game 812 in room 3.
    if (const auto joined = gameProxy()._joinedGame) gameProxy().leave(joined->roomID(), joined->gameID());
    gameProxy().join(ids->first, ids->second);
}

void ChatBaseMediator::refreshGameTab(const QString& body)
{
    // Unlike in moveToTable(), a part that is missing or no number doesn't stop the notice: it
    // goes out as 0.
    const QStringList parts = body.split(ControlMessage::PART);
    notify(MEDIATOR::REFRESH_GAMETAB,
           {.gameTypeId = parts.value(0).toInt(), .gameModeId = parts.value(1).toInt()});
}

void ChatBaseMediator::sysnotif_EmailBonus(const QString&)
{
    // The body is left unread here; a subclass that wants to show something of it has to override
    // this.
    notify(COMMAND::REFRESH_ACCOUNT);
}

void ChatBaseMediator::sysnotif_ChipBonusFriends(const QString&)
{
    notify(COMMAND::REFRESH_ACCOUNT);
}

// Posts to the player's feed

void ChatBaseMediator::share(const FeedVO& feed)
{
    notify(MEDIATOR::SOCIAL_SHARE, {.promptType = "auto", .vo = feed});
}

void ChatBaseMediator::sysnotif_GuildWin(const QString& body)
{
    // The guild's name is the second part of the body. If it is missing, the name put into the
    // texts is empty.
    const QList<StringUtil::Pair> guild{{"%%guildName%%", body.split(ControlMessage::BAR).value(1)}};
    share({.message = StringUtil::replace2(Res::getValue("Lobby.Bubbles.GuildWinFBm"), guild),
           .name = StringUtil::replace2(Res::getValue("Lobby.Bubbles.GuildWinFBn"), guild),
           .description = Res::getValue("Lobby.Bubbles.GuildWinFBd"),
           .pictureURL = "images/fb_guildW.jpg"});
}

void ChatBaseMediator::sysnotif_Top100(const QString& body)
{
    const QStringList parts = body.split(ControlMessage::BAR);
    // Part 1 chooses between two sets of texts, and part 2 is the place they mention. A body with
    // the parts 4, 101 and 87 takes "Lobby.Bubbles.Top100Enter" and fills in 87; with 90 in the
    // middle it takes "Lobby.Bubbles.Top100Move". The endings FBm, FBn and FBd are added below, so
    // each text must exist for both sets.
    const QString text = "Lobby.Bubbles.Top100" + QString(parts.value(1).toInt() == 101 ? "Enter" : "Move");
    const QList<StringUtil::Pair> values{{"%%playerName%%", required(me().profile())->userName()},
                                         {"%%place%%", parts.value(2)},
                                         {"%%gameType%%", gameTypeText(parts.value(0))},
                                         {"%%partnerName%%", CoreSettings::partnerName()}};
    share({.message = StringUtil::replace2(Res::getValue(text + "FBm"), values),
           .name = StringUtil::replace2(Res::getValue(text + "FBn"), values),
           .link = "?promo=PHCR",
           .description = StringUtil::replace2(Res::getValue(text + "FBd"), values),
           .pictureURL = "images/fb_top100.jpg"});
}

void ChatBaseMediator::sysnotif_NewMemberPromo(const QString& body)
{
    // The whole body is put in for the coins, just as it came. The message below is used as
    // written, so placeholders are filled only in the name and the description.
    const QList<StringUtil::Pair> values{{"%%playerName%%", required(me().profile())->userName()},
                                         {"%%GCoins%%", body},
                                         {"%%partnerName%%", CoreSettings::partnerName()}};
    share({.message = Res::getValue("Lobby.Bubbles.MemberPromoFBm"),
           .name = StringUtil::replace2(Res::getValue("Lobby.Bubbles.MemberPromoFBn"), values),
           .description = StringUtil::replace2(Res::getValue("Lobby.Bubbles.MemberPromoFBd"), values),
           .pictureURL = "images/fb_logo.jpg"});
    notify(COMMAND::REFRESH_ACCOUNT);
}

}
