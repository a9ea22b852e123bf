#pragma once

#include "lobby/entrance/entrancemediator.h"

namespace mj {

/// The lobby's way to everything else.
class LobbyMediator : public EntranceMediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.LobbyMediator"};

    LobbyMediator();

protected:
    bool isOwnView(QObject* view) const override;
    void onViewAdded() override { onUserData(); }
    void onUserData() override;
    void onAction(const QString& action) override;
};

}
