#pragma once

#include "controls/popups/popupmediator.h"
#include "lobby/popups/submitterms.h"
#include "settings/vocabulary/popups.h"

namespace mj {

/// The terms popup: it stays until the user's record no longer asks for his consent.
class SubmitTermsMediator : public PopupMediator<SubmitTerms>
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupMediators::SUBMIT_TERMS;

    /// Without a host nothing opens.
    explicit SubmitTermsMediator(View* host);

private:
    void agree();
    void onUserData();
};

}
