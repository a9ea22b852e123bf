#pragma once

#include "controls/popups/popupmediator.h"
#include "lobby/popups/tournewroundconfirmation.h"
#include "settings/vocabulary/popups.h"

namespace mj {

class TourNewRoundMediator : public PopupMediator<TourNewRoundConfirmation>
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupMediators::TOUR_NEW_ROUND;

    /// The parameters are the request for the seat, a SendLVOPtr.
    TourNewRoundMediator(View* host, const QVariant& params);
};

}
