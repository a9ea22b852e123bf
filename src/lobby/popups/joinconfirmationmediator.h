#pragma once

#include "controls/popups/popupmediator.h"
#include "lobby/popups/joinconfirmation.h"
#include "remote/sendlvo.h"
#include "settings/vocabulary/popups.h"

namespace mj {

/// Holds a request to join until the player has confirmed it.
class JoinConfirmationMediator : public PopupMediator<JoinConfirmation>
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupMediators::JOIN_CONFIRMATION;

    /// The parameters are the request, a SendLVOPtr; throws without one.
    JoinConfirmationMediator(View* host, const QVariant& params);

private:
    void showBalance();
    void join();

    SendLVOPtr m_request;
};

}
