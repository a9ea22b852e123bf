#include "lobby/popups/notenoughmediator.h"

#include "models/requests/popuprequests.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

NotEnoughMediator::NotEnoughMediator(View* host, const QVariant& params)
    : PopupMediator(NAME, host)
{
    popup().setRvo(params.value<NotEnoughVO>());
    // "Play again" may be refused while he is leaving the last table: the popup outlives that screen.
    popup().setUntil(Until::Answered);
    popup().setKind(PopupKind::Tells);
    const auto close = [] { notify(NotifConst::COMMAND::NOT_ENOUGH_REMOVE); };
    onAction(NotEnough::SUBMIT, [this, close] {
        if (const int page = popup().cashierPage())
            notify(NotifConst::COMMAND::CASHIER_SHOW, {QString::number(page)});
        close();
    });
    onAction(NotEnough::CLOSE, close);
}

}
