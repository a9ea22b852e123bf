#pragma once

#include "chat/invitations/receivedinvitations.h"
#include "chat/routing/chatbasemediator.h"

#include <QMap>

namespace mj {

/// The player has asked a friend to his table.
struct SentInvitation {
    std::shared_ptr<const SendInvitationLVO> asked;
    /// In the player's words; empty until the friend has answered.
    QString answer = {};
};

/// What control messages do on a phone or tablet: popups and alerts.
class ChatPmMediator : public ChatBaseMediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.chat.chatPmMediator"};

    explicit ChatPmMediator(QObject* view = nullptr, const QString& name = {});

    /// The last one to that friend, if it was to the table at which the player is. One that isn't answered
    /// is forgotten after a while, and an answer once he is there.
    std::shared_ptr<const SentInvitation> sentTo(int userId) const;

Q_SIGNALS:
    void invitationsChanged();

protected:
    void handlePrivateMessagesUpdated(const ModelList<PrivateChatMessageModel>& messages) override;
    void invitationFailed(const std::shared_ptr<SendInvitationLVO>& invitation) override;
    void pmSysInvite(int senderId, const QString& sender, const QString& message) override;
    void pmSysAccept(int senderId, const QString& sender) override;
    void pmSysDecline(int senderId, const QString& sender, const QString& reason) override;
    void pmTourNewRound(const QString& field) override;
    void pmSysInf(const QString& field) override;
    void sysnotif_EmailUnverified() override;

private:
    void invited(const std::shared_ptr<SendInvitationLVO>& invitation);
    void tellAnswer(int senderId, const QString& sender, const char* text);
    void forgetWhoHasCome();

    /// Of the messages that came together, each inviter's last.
    QMap<int, std::shared_ptr<InvitationLVO>> m_news;
    ReceivedInvitations m_received;
    QHash<int, std::shared_ptr<SentInvitation>> m_sent;
};

}
