#pragma once

#include "controls/popups/popupmediator.h"
#include "lobby/popups/emailconfirmpopup.h"
#include "settings/vocabulary/popups.h"

namespace mj {

class EmailConfirmPopupMediator : public PopupMediator<EmailConfirmPopup>
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupMediators::EMAIL_CONFIRM;

    explicit EmailConfirmPopupMediator(View* host);

private:
    /// The last address that has left from this popup; null when none has, or when it was taken.
    QString m_sent;
};

}
