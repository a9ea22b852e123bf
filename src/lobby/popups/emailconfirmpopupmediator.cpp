/*
 * Sends the address that the player enters and thanks him when the server has taken it. m_sent
 * ties the answers to this popup: a success counts only while an address from here is noted.
 */
#include "lobby/popups/emailconfirmpopupmediator.h"

#include "models/requests/qelerrormessage.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

EmailConfirmPopupMediator::EmailConfirmPopupMediator(View* host)
    : PopupMediator(NAME, host)
{
    namespace USER = NotifConst::MODEL::USER;
    popup().setUntil(Until::Answered);
    popup().setKind(PopupKind::WaitsForLobby);
    const auto player = need<UserProxy>()->playerInfo();
    if (player && player->profile()) popup().setEmail(player->profile()->email());

    onAction(EmailConfirmPopup::CLOSE, [this] { closePopup(); });
    onAction(EmailConfirmPopup::CHANGE_EMAIL, [this](const QVariant& address) {
        const auto user = need<UserProxy>();
        // The new address is noted and the former one kept for comparison. While "a" is on its
        // way, a second "a" is dropped, but a "b" is sent.
        const QString before = std::exchange(m_sent, address.toString());
        // A second tap is no other wish.
        if (m_sent == before && user->isOut("email")) return;
        popup().setWaiting(true);
        user->ForceUpdateEmail(user->sessionKey(), m_sent);
    });
    on(USER::FORCE_UPDATE_EMAIL_SUCCESS, [this] {
        // Taking the address out makes a second success do nothing, and one that this popup did
        // not ask for finds null and is passed over.
        if (!std::exchange(m_sent, {}).isNull()) popup().confirm();
    });
    on(NotifConst::MODEL::CALL_FAILED, {UserProxy::NAME, "ForceUpdateEmail"},
       [this] { popup().setWaiting(need<UserProxy>()->isOut("email")); });
}

}
