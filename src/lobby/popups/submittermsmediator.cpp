#include "lobby/popups/submittermsmediator.h"

#include "base/log.h"
#include "bus/applicationfacade.h"
#include "controls/popups/bubbletip.h"
#include "session/user/userproxy.h"
#include "settings/config/configenum.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace USER = NotifConst::MODEL::USER;

SubmitTermsMediator::SubmitTermsMediator(View* host, const QVariant&)
    : Mediator(NAME, host)
{
    if (!host) return;
    m_popup = makeView<SubmitTerms>();
    m_popup->listen<ActionEvent>(ActionEvent::ACTION, this,
                                 [this](ActionEvent& event) { onAction(event.action()); });
    m_popup->open(host);
    m_popup->centerPopup();
}

QStringList SubmitTermsMediator::interests() const
{
    return {USER::USER_ACCEPT_AGREEMENT_SUCCESS, USER::USER_ACCEPT_AGREEMENT_FAILED,
            USER::USER_DATA_GET_SUCCESS, USER::USER_DATA_GET_FAILED,
            NotifConst::ERRORS::ERROR_ESTABLISHING_CONNECTION};
}

void SubmitTermsMediator::onNotification(Notification& notification)
{
    const auto user = facade().getProxy<UserProxy>();
    if (notification.name() == USER::USER_ACCEPT_AGREEMENT_SUCCESS) {
        if (user) user->getInfo(user->sessionKey());
        return;
    }
    // A record that doesn't come at all is only told as a lost connection, as are calls of others.
    if (notification.name() == NotifConst::ERRORS::ERROR_ESTABLISHING_CONNECTION &&
        !notification.body().toString().contains(".onGetInfo"))
        return;
    if (m_popup) m_popup->setWaiting(false);
    if (notification.name() == USER::USER_ACCEPT_AGREEMENT_FAILED)
        BubbleTip::show("Cannot connect to server");
    else if (notification.name() == USER::USER_DATA_GET_SUCCESS && user && user->playerInfo() &&
             !user->playerInfo()->ShowAgreement())
        notify(NotifConst::COMMAND::REMOVE_POPUP, QVariantMap{{"med", NAME.str()}});
}

void SubmitTermsMediator::onDropped()
{
    guarded("SubmitTermsMediator", "destroy()", [this] {
        if (!m_popup) return;
        m_popup->unlisten(this);
        m_popup->close();
        m_popup = nullptr;
    });
}

void SubmitTermsMediator::onAction(const QString& action)
{
    const auto openPage = [](const QString& page) { notify(NotifConst::SYSTEM::OPEN_PAGE, page); };
    if (action == "agree") {
        const auto user = facade().getProxy<UserProxy>();
        if (!user) return;
        m_popup->setWaiting(true);
        user->acceptAgreement();
    } else if (action == "decline") {
        notify(NotifConst::COMMAND::LOGOUT);
    } else if (action == "showTerms" || action == "openTermsAndConditions") {
        openPage(ConfigEnum::pages::TermsAndConditions);
    } else if (action == "openPrivacyPolicy") {
        openPage(ConfigEnum::pages::PrivacyPolicy);
    }
}

}
