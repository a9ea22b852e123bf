#pragma once

#include "base/scheduler.h"
#include "controls/popups/popupmediator.h"
#include "lobby/popups/invitationpopup.h"
#include "models/requests/invitationlvo.h"
#include "settings/vocabulary/popups.h"

namespace mj {

/// Shows an invitation if its table is still open, and answers the inviter: with a yes when the player has
/// sat down there.
class InvitationPopUpMediator : public PopupMediator<InvitationPopup>
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupMediators::INVITATION;

    /// The parameters are the invitation; throws without one, or without a host.
    InvitationPopUpMediator(View* host, const QVariant& params);

protected:
    /// Whatever ends it, the inviter hears a yes or a no, and a yes only from who sits at his table.
    void onLeaving() override;

private:
    void onGameSettings(const std::shared_ptr<OnlineGameModel>& table);
    void onTourSettings(const std::shared_ptr<TournamentModel>& tournament);
    void accept();
    bool isAtTable() const;
    void awaitSeat();
    void lookForSeat();
    void reply(bool isAccepted, const QString& reason = {});
    static void trace(const QString& step);

    const std::shared_ptr<InvitationLVO> m_invitation;
    std::shared_ptr<InvitationPopupInfoLVO> m_info;
    bool m_isAnswered = false;
    Timer m_arrival{this, 1000, [this] { lookForSeat(); }};
    int m_awaitedTourId = -1;
    int m_awaitedOfficialId = -1;
};

}
