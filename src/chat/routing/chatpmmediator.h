#pragma once

#include "chat/routing/chatbasemediator.h"

#include <QSet>

namespace mj {

/// What control messages do on a phone or tablet: popups and alerts.
class ChatPmMediator : public ChatBaseMediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.chat.chatPmMediator"};

    explicit ChatPmMediator(QObject* view = nullptr, const QString& name = {});

protected:
    void handlePrivateMessagesUpdated(const ModelList<PrivateChatMessageModel>& messages) override;
    void pmSysInvite(int senderId, const QString& sender, const QString& message) override;
    void pmSysAccept(int senderId, const QString& sender) override;
    void pmSysDecline(int senderId, const QString& sender, const QString& reason) override;
    void pmTourNewRound(const QString& field) override;
    void pmSysInf(const QString& field) override;
    void sysnotif_EmailUnverified() override;

private:
    void tellAnswer(int senderId, const QString& sender, const char* text);

    /// Whom the player has invited and who has not answered yet.
    QSet<int> m_invited;
    /// Whose invitation is dealt with, of the messages that came together.
    QSet<int> m_answered;
};

}
