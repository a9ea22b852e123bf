/*
 * Opens the popup about a shortage, leads to the cashier page it offers, if there is one, and has
 * it removed after either answer.
 */
#pragma once

#include "controls/popups/popupmediator.h"
#include "lobby/popups/notenough.h"
#include "settings/vocabulary/popups.h"

namespace mj {

class NotEnoughMediator : public PopupMediator<NotEnough>
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupMediators::NOT_ENOUGH;

    /// The parameters are a NotEnoughVO.
    NotEnoughMediator(View* host, const QVariant& params);
};

}
