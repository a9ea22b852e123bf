/*
 * Agreeing sends the acceptance, its success fetches the user's record again, and a record that no
 * longer asks for consent closes the popup. The waiting flag spans both calls; declining logs the
 * player out.
 */
#include "lobby/popups/submittermsmediator.h"

#include "bus/applicationfacade.h"
#include "models/requests/qelerrormessage.h"
#include "session/user/userproxy.h"
#include "settings/config/configenum.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace USER = NotifConst::MODEL::USER;

SubmitTermsMediator::SubmitTermsMediator(View* host)
    : PopupMediator(NAME, host, Opening::Later)
{
    popup().setUntil(Until::Answered);
    popup().setKind(PopupKind::WaitsForLobby);
    // If his answer can't be saved, he plays on without it.
    if (host) openPopup(false);
    const auto page = [](Name page) { return [page] { notify(NotifConst::SYSTEM::OPEN_PAGE, page); }; };
    onAction(SubmitTerms::AGREE, &SubmitTermsMediator::agree);
    onAction(SubmitTerms::DECLINE, [] { notify(NotifConst::COMMAND::LOGOUT); });
    onAction(SubmitTerms::SHOW_TERMS, page(ConfigEnum::pages::TermsAndConditions));
    onAction(SubmitTerms::OPEN_TERMS, page(ConfigEnum::pages::TermsAndConditions));
    onAction(SubmitTerms::OPEN_PRIVACY_POLICY, page(ConfigEnum::pages::PrivacyPolicy));

    on(USER::USER_ACCEPT_AGREEMENT_SUCCESS, [] {
        if (const auto user = facade().getProxy<UserProxy>())
            user->getInfo(user->sessionKey(), "Error.10707");
    });
    on(USER::USER_DATA_GET_SUCCESS, &SubmitTermsMediator::onUserData);
    // Either call can fail after agree() has set the flag, and without this the popup would go on
    // waiting.
    for (const char* call : {"acceptAgreement", "getInfo"})
        on(NotifConst::MODEL::CALL_FAILED, {UserProxy::NAME, call}, [this] { popup().setWaiting(false); });
}

void SubmitTermsMediator::agree()
{
    const auto user = facade().getProxy<UserProxy>();
    // Leaves before the flag is set: with no call under way, no answer would clear it.
    if (!user) return;
    popup().setWaiting(true);
    user->acceptAgreement();
}

void SubmitTermsMediator::onUserData()
{
    popup().setWaiting(false);
    const auto user = facade().getProxy<UserProxy>();
    // A record that still asks for consent leaves the popup open, but no longer waiting.
    if (user && user->playerInfo() && !user->playerInfo()->ShowAgreement()) closePopup();
}

}
