#pragma once

#include "bus/mediator.h"
#include "models/user/loginlvo.h"

namespace mj {

class Login;
class UserProxy;
struct HTTPFaultLVO;
struct HTTPResultLVO;

/// Controls the login screen, from the tap to the arrival of the user's data.
class LoginMediator : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.LoginMediator"};

    LoginMediator();

    QStringList interests() const override;
    void onNotification(Notification& notification) override;
    void onDropped() override;

private:
    void onViewAdded(Login* view);
    void fillIn();
    void onAction(const QString& action, const QVariant& data);

    void login(const LoginLVO& form);
    void onLoggedIn(Notification& notification);

    void loginAsGuest(const QString& gender);
    void onGuestAnswer(const HTTPResultLVO& answer);
    void onGuestFailed(const QString& reason);

    void registerUser(const LoginLVO& form);
    void onRegistered(const HTTPResultLVO& answer);
    void onRegistrationFailed(const QString& reason);

    void enter(const QString& sessionId, bool asGuest);
    void onUserDataFailed();
    void setBusy(bool busy);
    void remember(const QString& name, const QString& password);
    void showTrace(const QString& text) const;

    QPointer<Login> m_gui;
    bool m_saveLogin = false;
};

}
