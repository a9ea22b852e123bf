#pragma once

#include "controls/forms/formfield.h"
#include "controls/popups/mpanel.h"
#include "controls/screens/viewext.h"
#include "models/user/loginlvo.h"

#include <optional>

namespace mj {

/// The first screen: sign in, play as a guest, or create an account, all on one panel. Each decision is a
/// click, with the form or the gender as its data; the controller sends the requests.
class Login : public mj::ViewExt
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(mj::FormField* tiName READ tiName CONSTANT)
    Q_PROPERTY(mj::FormField* tiPassword READ tiPassword CONSTANT)
    Q_PROPERTY(mj::FormField* tiEmail READ tiEmail CONSTANT)
    Q_PROPERTY(mj::FormField* rgGender READ rgGender CONSTANT)
    Q_PROPERTY(bool cbSave READ cbSave WRITE setCbSave NOTIFY cbSaveChanged)
    Q_PROPERTY(bool canRemember READ canRemember NOTIFY cbSaveChanged)
    Q_PROPERTY(bool panelOpen READ isPanelOpen NOTIFY panelChanged)
    Q_PROPERTY(bool isProcessing READ isProcessing NOTIFY processingChanged)
    Q_PROPERTY(QString pendingAction READ pendingAction NOTIFY processingChanged)
    Q_PROPERTY(bool hwAddressAvailable READ hwAddressAvailable CONSTANT)
    Q_PROPERTY(QString mobileVersion READ mobileVersion WRITE setMobileVersion NOTIFY mobileVersionChanged)
public:
    VIEW_ACTION(SUBMIT_LOGIN, "submitLogin")
    VIEW_ACTION(SUBMIT_GUEST, "submitGuest")
    VIEW_ACTION(SUBMIT_GUEST_GENDER, "submitGuestGender")
    VIEW_ACTION(SUBMIT_REGISTER, "submitRegister")
    VIEW_ACTION(CLOSE, "close")

    explicit Login(View* parent = nullptr);

    // What the controller calls

    /// Opens the panel; with a form also fills it in.
    void showLogin(const std::optional<LoginLVO>& form = {});
    void startProcessing();
    /// After a success the form stays blocked: the screen is about to be left.
    void finishProcessing(bool ok = true);
    void chooseGenderGuest();
    const QString& mobileVersion() const { return m_mobileVersion; }
    void setMobileVersion(const QString& version);

    // What the player does

    Q_INVOKABLE void submitLogin();
    Q_INVOKABLE void submitGuest();
    Q_INVOKABLE void submitRegister();
    Q_INVOKABLE void openPanel();
    /// "normal", "normalExt" (when no login is remembered) or "register".
    Q_INVOKABLE void setCurrentState(const QString& name);

    MPanel* lPopup() { return &m_popup; }
    FormField* tiName() { return &m_name; }
    FormField* tiPassword() { return &m_password; }
    FormField* tiEmail() { return &m_email; }
    /// Its text is "male" or "female".
    FormField* rgGender() { return &m_gender; }
    bool cbSave() const { return m_cbSave; }
    void setCbSave(bool save);
    /// Whether this device keeps secrets at all.
    bool canRemember() const;
    bool saveSelected() const { return m_saveSelected; }
    bool isPanelOpen() const { return m_popup.isOpen(); }
    bool isProcessing() const { return m_isProcessing; }
    /// What the player waits for: the action of the running request.
    QString pendingAction() const { return m_isProcessing ? m_lastAction : QString(); }
    bool hwAddressAvailable() const { return m_hwAddressAvailable; }

Q_SIGNALS:
    void cbSaveChanged();
    void panelChanged();
    void processingChanged();
    void mobileVersionChanged();

protected:
    void backKeyHandler() override;
    void destroy() override;

private:
    void decide(const QString& action, const QVariant& data = {});

    /// A part of the screen, to which it leaves the back key.
    struct Panel : MPanel {
        using MPanel::MPanel;
        bool backKeyHandler() override { return false; }
    } m_popup;
    FormField m_name;
    FormField m_password;
    FormField m_email;
    FormField m_gender;
    QString m_mobileVersion;
    QString m_lastAction;
    bool m_cbSave = false;
    bool m_saveSelected = false;
    bool m_isProcessing = false;
    const bool m_hwAddressAvailable;
};

}
