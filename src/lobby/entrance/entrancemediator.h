#pragma once

#include "controls/screens/screenmediator.h"
#include "lobby/entrance/entranceview.h"

namespace mj {

class UserProxy;
class ZAlert;
class ZAlertEvent;

/// What the lobby and the home screen do alike: ask for their view, look for a game to return to, lead to
/// the other screens, ask before quitting, and ask guests who keep coming back to register.
class EntranceMediator : public ScreenMediator<EntranceView>
{
    Q_OBJECT
protected:
    EntranceMediator(const QString& name, const ScreenClass& screen);

    /// Gives the view what only this screen shows of the user's data, whenever they come.
    virtual void fillView() = 0;

    void onViewAdded(EntranceView& view) override;
    UserProxy& user() const;
    void quitConfirmShow();

private:
    void onLeaving() final { quitConfirmClose(); }
    void acknowledge(const QVariant& click) const;
    void showRegisterAlert();
    void quitHandler(const ZAlertEvent& answer);
    void exitOnceSaved();
    void quitConfirmClose();

    /// The player has left no game running; that would come first.
    bool m_isFree = false;
    QPointer<ZAlert> m_quitConfirm;
    /// He quits, and the server knows at which tables he doesn't want to sit.
    bool m_hasGivenBackSeats = false;
    mutable std::shared_ptr<UserProxy> m_user;
};

}
