#include "lobby/popups/notenoughmediator.h"

#include "settings/vocabulary/events.h"

namespace mj {

NotEnoughMediator::NotEnoughMediator(View* host, const QVariant& params)
    : PopupMediator(NAME, host)
{
    popup().setRvo(params.value<NotEnoughVO>());
    popup().listen<ActionEvent>(ActionEvent::ACTION, this,
                                [this](ActionEvent& event) { onAction(event.action()); });
}

void NotEnoughMediator::onAction(const QString& action)
{
    const int page = popup().cashierPage();
    if (action == "submit" && page)
        notify(NotifConst::COMMAND::CASHIER_SHOW, QVariantMap{{"subTab", QString::number(page)}});
    if (action == "submit" || action == "close") notify(NotifConst::COMMAND::NOT_ENOUGH_REMOVE);
}

}
