#pragma once

#include "base/name.h"
#include "bus/mediator.h"
#include "chat/routing/controlmessage.h"
#include "models/requests/chatrequests.h"
#include "models/requests/sendinvitationlvo.h"
#include "models/social/chatmessagemodel.h"
#include "models/social/privatechatmessagemodel.h"
#include "models/social/servernotifdto.h"
#include "models/user/user.h"
#include "remote/feedvo.h"

#include <QSet>

namespace mj {

class ChatProxy;
class GameProxy;
class UserInfoStoreModel;

/// Keeps the client in the right chat room and reads every message first: control messages are acted on,
/// the others go on to the chats. What a control message does on the screen is its subclass's affair.
class ChatBaseMediator : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.chat.ChatBaseMediator"};
    static constexpr int SystemUser = 1;
    static constexpr int LobbyRoom = 1;

    /// Joins the lobby's room.
    explicit ChatBaseMediator(QObject* view = nullptr, const QString& name = {});

    /// The spectators in the joined table's room, as far as this client knows.
    int joinedCount() const { return m_joinedCount; }
    void setJoinedCount(int count);

    void onServerNotification(const ServerNotifDTO& notification);

    /// Puts a line among those of the room that only this player sees. Its author's name opens his menu.
    static void note(const User& author, const QString& text);

    /// He plays or watches; not while he sits in the waiting room.
    static bool isAtGame();

    void onDropped() override;

protected:
    // Control messages, with the sender's name first. Numbers, texts and flags are the fields.
    virtual void pmTourNewRound(const QString& /*field*/) {}
    virtual void pmSysNotify(const QString& name, const QString& body);
    virtual void pmSysInf(const QString& /*field*/) {}
    virtual void invitationFailed(const std::shared_ptr<SendInvitationLVO>& invitation);
    virtual void pmSysInvite(int /*senderId*/, const QString& /*sender*/, const QString& /*message*/) {}
    virtual void pmSysAccept(int /*senderId*/, const QString& /*sender*/) {}
    virtual void pmSysDecline(int /*senderId*/, const QString& /*sender*/, const QString& /*reason*/) {}
    virtual void pmPrivateMessage(int fromId, const QString& from, int toId, const QString& to,
                                  const std::shared_ptr<PrivateChatMessageModel>& message);

    // Notices of the server
    virtual void sysnotif_EmailUnverified() {}
    virtual void sysnotif_EmailBonus(const QString& body);
    virtual void sysnotif_ChipBonusFriends(const QString& body);
    virtual void sysnotif_GuildWin(const QString& body);
    virtual void sysnotif_Top100(const QString& body);
    virtual void sysnotif_NewMemberPromo(const QString& body);

    virtual void handlePublicMessageAddText(const QString& text);
    virtual void handlePublicMessagesUpdated(const ModelList<ChatMessageModel>& messages);
    virtual void handlePrivateMessagesUpdated(const ModelList<PrivateChatMessageModel>& messages);

    static ChatProxy& chatProxy();
    static GameProxy& gameProxy();
    /// The signed-in player.
    static UserInfoStoreModel& me();
    /// Whether the poll of a table runs.
    static bool isGamRunning();

private:
    void read(const std::shared_ptr<ChatMessageModel>& message);
    void read(const std::shared_ptr<PrivateChatMessageModel>& message);
    /// Among the messages of one poll each player is noticed once for each kind, and an ignored one never.
    bool isNoticed(int userId, const QString& kind);
    void countSpectator(int userId, const QString& isPlayer, bool isPresent);
    void handleJoinChat(const JoinChatRequest& request);
    void handleJoinChatSuccess();
    void handleJoinChatFailure();
    static void startChatPoll();
    static void postPresence(const QString& kind, bool isPlayer);
    /// Answers the topic with a control message to the invitation's target.
    void writeInvitations(const Topic<std::shared_ptr<SendInvitationLVO>>& topic, Name kind,
                          QStringList (*fields)(const SendInvitationLVO&));
    static void moveToTable(const QString& body);
    static void refreshGameTab(const QString& body);
    static void share(const FeedVO& feed);

    int m_joinedCount = 0;
    /// Seated at the joined room's table: then this client counts the spectators for the others.
    bool m_imAccountant = false;
    quint64 m_delayedJoin = 0;
    quint64 m_nextTry = 0;
    /// What each spectator has last said of himself in this room.
    QHash<int, bool> m_isPresent;
    bool m_isCountUntold = false;
    /// Who has left or spoken by voice among the messages that came together.
    QSet<std::pair<int, QString>> m_noticed;
};

}
