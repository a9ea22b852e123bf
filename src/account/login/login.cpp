/*
 * Turns what the player does on the login panel into actions for the controller. The submit
 * methods collect the fields into a LoginLVO and go through decide(), which notes the action and
 * raises it as a click. startProcessing() blocks further submits until finishProcessing(false)
 * lifts the block. The panel is a popup of its own, so its closing is passed on as CLOSE, except
 * when destroy() closes it.
 */
#include "account/login/login.h"

#include "controls/popups/zalert.h"
#include "settings/device/mobilecore.h"
#include "settings/stores/localstorage.h"
#include "settings/texts/res.h"

namespace mj {

namespace {
// What a device answers that keeps its address to itself.
constexpr Name noAddress{u"02:00:00:00:00:00"};
}

Login::Login(View* parent)
    : ViewExt(parent)
    , m_popup(this)
    , m_hwAddressAvailable(MobileCore::hwAddress() != noAddress.str())
{
    m_popup.setStyleName("login");
    m_popup.setUntil(Until::Answered);
    m_popup.setShowCloseButton(true);
    m_popup.listen(PopUpEvent::CLOSE, this, [this](Event&) { decide(CLOSE); });
    connect(&m_popup, &PopupView::openChanged, this, &Login::panelChanged);
    // The navigator disables a screen while it fades away: its panel must not stand over the next one.
    connect(this, &View::enabledChanged, this, [this] {
        if (!isEnabled()) destroy();
    });
    // m_saveSelected is still false here, so the first state is in fact "normalExt".
    setCurrentState("normal");
}

void Login::showLogin(const std::optional<LoginLVO>& form)
{
    openPanel();
    if (!form) return;
    m_name.setText(form->name);
    m_password.setText(form->password);
    // Compared with the last form's choice, not with the player's tick. If both forms say true and
    // he has unticked the box in between, his tick stays off.
    if (m_saveSelected != form->saveLogin) {
        m_saveSelected = form->saveLogin;
        setCbSave(m_saveSelected);
    }
    // Comes after m_saveSelected is set, because that flag picks between "normal" and "normalExt".
    setCurrentState("normal");
}

void Login::startProcessing()
{
    m_isProcessing = true;
    Q_EMIT processingChanged();
}

void Login::finishProcessing(bool ok)
{
    if (ok) return;
    m_isProcessing = false;
    Q_EMIT processingChanged();
}

void Login::chooseGenderGuest()
{
    // The answer may come after this screen is deleted, so the callback holds a guarded pointer.
    const QPointer<Login> self(this);
    ZAlert* question = ZAlert::show(
        Res::getValue("Lobby.InfoTabs.MyAcc.GenderChoose"), {}, ZAlert::YES | ZAlert::NO,
        [self](const ZAlertEvent& answer) {
            if (self)
                self->decide(SUBMIT_GUEST_GENDER, answer.buttonClicked == ZAlert::YES ? "male" : "female");
        },
        {Res::getValue("Enum.Gender.10"), Res::getValue("Enum.Gender.20")}, true);
    question->setLit(0);
}

void Login::setMobileVersion(const QString& version)
{
    if (m_mobileVersion == version) return;
    m_mobileVersion = version;
    Q_EMIT mobileVersionChanged();
}

void Login::submitLogin()
{
    if (m_isProcessing) return;
    // The last two fields, gender and email, stay empty: submitRegister() fills them.
    decide(SUBMIT_LOGIN, QVariant::fromValue(LoginLVO{m_name.text(), m_password.text(), m_cbSave, {}, {}}));
}

void Login::submitGuest()
{
    if (!m_isProcessing) decide(SUBMIT_GUEST);
}

void Login::submitRegister()
{
    if (m_isProcessing) return;
    // All are checked, so that every gap is marked at once.
    bool filled = true;
    for (FormField* field : {&m_name, &m_password, &m_email, &m_gender})
        filled &= field->checkFilled();
    if (filled)
        decide(SUBMIT_REGISTER, QVariant::fromValue(LoginLVO{m_name.text(), m_password.text(), m_cbSave,
                                                             m_gender.text(), m_email.text()}));
}

void Login::openPanel()
{
    if (!m_popup.isOpen()) m_popup.open(this);
}

void Login::setCurrentState(const QString& name)
{
    setState(name == "normal" && !m_saveSelected ? "normalExt" : name);
    m_popup.centerPopup();
}

void Login::setCbSave(bool save)
{
    if (m_cbSave == save) return;
    m_cbSave = save;
    Q_EMIT cbSaveChanged();
}

bool Login::canRemember() const
{
    return LocalStorage::isSupported();
}

void Login::backKeyHandler()
{
    // Both sign-in states close, even during a request. In "register" the key does nothing while
    // one is running.
    if (state() != "register") return decide(CLOSE);
    // Back from "Create account" to the sign-in, as its own button does.
    if (!m_isProcessing) setCurrentState("normal");
}

void Login::destroy()
{
    // Leaving the screen is not the player's wish to quit.
    m_popup.unlisten(this);
    m_popup.close();
}

void Login::decide(const QString& action, const QVariant& data)
{
    // Set before the click: a handler may call startProcessing() at once, and pendingAction must
    // then name this action.
    m_lastAction = action;
    click(action, data);
}

}
