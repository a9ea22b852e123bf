#pragma once

#include "controls/popups/bubbletip.h"
#include "controls/popups/popupmediator.h"
#include "lobby/popups/tournewroundconfirmation.h"
#include "remote/sendlvo.h"
#include "settings/vocabulary/popups.h"

namespace mj {

/// Offers the seats of new rounds, one after the other, until the player has taken or declined each. He stays
/// where he is until he has the seat.
class TourNewRoundMediator : public PopupMediator<TourNewRoundConfirmation>
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupMediators::TOUR_NEW_ROUND;

    /// The parameters are the request for the seat, a SendLVOPtr.
    TourNewRoundMediator(View* host, const QVariant& params);

    /// It offers the seat at that table, now or after others.
    bool isFor(int gameId) const;

protected:
    void onLeaving() override;

private:
    /// A later round of a tournament takes the place of its last one; another tournament's waits.
    void add(const SendLVOPtr& round);
    /// He has that seat, or has lost it.
    void withdraw(int gameId);
    void follow();
    QString notice() const;
    void offerNext();
    void showNames();

    QList<SendLVOPtr> m_rounds;
    /// The one whose seat he has asked for.
    SendLVOPtr m_asked;
    QPointer<BubbleTip> m_notice;
};

}
