/*
 * Keeps the texts for asking and for thanking, and shows one or the other by the panel's state.
 * The state is the only record of whether the address was confirmed.
 */
#include "lobby/popups/emailconfirmpopup.h"

#include "base/stringutil.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"

namespace mj {

static QString withPartnerName(const QString& key)
{
    return StringUtil::replace2(Res::getValue(key), {{"%%partnerName%%", CoreSettings::partnerName()}});
}

EmailConfirmPopup::EmailConfirmPopup(View* parent)
    : MPanel(parent)
    , m_text(withPartnerName("Lobby.Dialog.EmailConfirm.text"))
    , m_endTitle(Res::getValue("Lobby.Dialog.EmailConfirm.endTitle"))
    , m_endText(withPartnerName("Lobby.Dialog.EmailConfirm.endText"))
{
    setTitle(withPartnerName("Lobby.Dialog.EmailConfirm.title"));
    setState("normal");
}

void EmailConfirmPopup::setEmail(const QString& address)
{
    email = address;
    Q_EMIT emailChanged();
}

void EmailConfirmPopup::setWaiting(bool isWaiting)
{
    m_isWaiting = isWaiting;
    Q_EMIT waitingChanged();
}

// The state has to change before textChanged is raised, because text() chooses by it; the other
// way round the skin would read the question again.
void EmailConfirmPopup::confirm()
{
    setTitle(m_endTitle);
    setState("thanks");
    Q_EMIT textChanged();
}

}
