#include "lobby/popups/tournewroundmediator.h"

#include "remote/sendlvo.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

TourNewRoundMediator::TourNewRoundMediator(View* host, const QVariant& params)
    : PopupMediator(NAME, host)
{
    // It is on offer wherever he is, and hides no game that he plays.
    popup().setOnlyTells(true);
    popup().setUntil(Until::Answered);
    onAction(TourNewRoundConfirmation::JOIN, [this, tourData = params.value<SendLVOPtr>()] {
        notify(NotifConst::COMMAND::GAMES::EXIT_GAME, {});
        notify(NotifConst::COMMAND::TAKE_SEAT_TOURNAMENT, tourData);
        closePopup();
    });
    onAction(TourNewRoundConfirmation::CANCEL, [this] { closePopup(); });
}

}
