#include "lobby/popups/notenoughmediator.h"

#include "models/requests/popuprequests.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

NotEnoughMediator::NotEnoughMediator(View* host, const QVariant& params)
    : PopupMediator(NAME, host)
{
    popup().setRvo(params.value<NotEnoughVO>());
    // The refusal of another game finds him on his way out of the last one.
    popup().setUntil(Until::Answered);
    const auto close = [] { notify(NotifConst::COMMAND::NOT_ENOUGH_REMOVE); };
    onAction(NotEnough::SUBMIT, [this, close] {
        if (const int page = popup().cashierPage())
            notify(NotifConst::COMMAND::CASHIER_SHOW, {QString::number(page)});
        close();
    });
    onAction(NotEnough::CLOSE, close);
}

}
