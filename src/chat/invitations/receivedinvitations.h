#pragma once

#include "base/scheduler.h"
#include "models/requests/invitationlvo.h"

#include <QHash>

namespace mj {

/// Decides what becomes of the invitations that others send to the player: he is asked one thing at a time,
/// and every inviter hears a yes or a no, a yes only once the player sits at his table.
class ReceivedInvitations : public QObject
{
public:
    void receive(const std::shared_ptr<InvitationLVO>& invitation);

private:
    void take(const InvitationLVO& invitation, InvitationLVO::Answer answer);
    void awaitSeat(const InvitationLVO& invitation);
    void lookForSeats();

    /// The last question.
    std::shared_ptr<InvitationLVO> m_asked;
    /// What others have sent since then, each his newest one.
    QList<std::shared_ptr<InvitationLVO>> m_waiting;
    /// The table to which he is on the way, or where he waits for a seat, by who has invited him there.
    QHash<int, int> m_accepted;
    /// How often he has refused each inviter lately.
    QHash<int, int> m_refusals;
    Timer m_arrival{this, 1000, [this] { lookForSeats(); }};
};

}
