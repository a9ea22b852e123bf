#pragma once

#include "account/login/login.h"
#include "controls/screens/screenmediator.h"
#include "models/user/loginlvo.h"
#include "remote/sendlvo.h"

namespace mj {

struct HTTPFaultLVO;
struct HTTPResultLVO;

/// Controls the login screen, from the tap to the arrival of the user's data.
class LoginMediator : public ScreenMediator<Login>
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.LoginMediator"};

    LoginMediator();

private:
    void onViewAdded(Login& view) override;
    void fillIn();

    void login(const LoginLVO& form);
    void onLoggedIn(const SendLVOPtr& request);

    void loginAsGuest(const QString& gender);
    void onGuestAnswer(const HTTPResultLVO& answer);
    void onGuestFailed(const QString& reason, const QString& words);

    void registerUser(const LoginLVO& form);
    void onRegistered(const HTTPResultLVO& answer);
    void onRegistrationFailed(const LoginLVO& form, bool mayBeRegistered, const QString& reason,
                              const QString& words);

    void enter(const QString& sessionId, bool isNew, const QString& guest = {});
    void onUserDataFailed();
    void setBusy(bool busy);
    void remember(const QString& name, const QString& password);
    void showTrace(const QString& text) const;

    bool m_saveLogin = false;
    bool m_isNew = false;
    /// The identity of the guest who comes in.
    QString m_guest;
    /// The account that was made on this screen.
    LoginLVO m_made;
    /// An account that may have been made: the answer was lost.
    LoginLVO m_unheard;
};

}
