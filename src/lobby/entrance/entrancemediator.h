#pragma once

#include "bus/mediator.h"
#include "controls/frame/view.h"

namespace mj {

class EntranceView;
class UserProxy;
class ZAlert;
class ZAlertEvent;

/// What the lobby and the home screen do alike: ask for their view, look for a game to return to, lead to
/// the other screens, ask before quitting, and ask guests who keep coming back to register.
class EntranceMediator : public Mediator
{
    Q_OBJECT
public:
    QStringList interests() const override;
    void onNotification(Notification& notification) override;
    void onDropped() override;

protected:
    EntranceMediator(const QString& name, const ViewFactory& view);

    /// Whether a new view is the one that this screen asked for.
    virtual bool isOwnView(QObject* view) const = 0;
    /// The view is there and gets what it shows.
    virtual void onViewAdded() = 0;
    virtual void onUserData() {}
    virtual void onAction(const QString& action);

    UserProxy& user() const;
    void quitConfirmShow();

private:
    void activate(EntranceView& view);
    void onClick(const QVariant& data);
    void showRegisterAlert();
    void quitHandler(const ZAlertEvent& answer);
    void quitConfirmClose();

    QPointer<ZAlert> m_quitConfirm;
    mutable std::shared_ptr<UserProxy> m_user;
};

}
