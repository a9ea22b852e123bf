#pragma once

#include "controls/popups/popupmediator.h"
#include "lobby/popups/invitationpopup.h"
#include "models/requests/invitationlvo.h"
#include "settings/vocabulary/popups.h"

namespace mj {

/// Asks the player about an invitation if its table is still open. Whatever ends the question, the
/// invitation is answered.
class InvitationPopUpMediator : public PopupMediator<InvitationPopup>
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupMediators::INVITATION;

    /// The parameters are the invitation; throws without one, or without a host.
    InvitationPopUpMediator(View* host, const QVariant& params);

protected:
    void onLeaving() override;

private:
    void onGameSettings(const std::shared_ptr<OnlineGameModel>& table);
    void onTourSettings(const std::shared_ptr<TournamentModel>& tournament);
    void accept();
    static void trace(const QString& step);

    const std::shared_ptr<InvitationLVO> m_invitation;
    std::shared_ptr<InvitationPopupInfoLVO> m_info;
    InvitationLVO::Answer m_answer = InvitationLVO::NotAsked;
    int m_awaitedTourId = -1;
    int m_awaitedOfficialId = -1;
};

}
