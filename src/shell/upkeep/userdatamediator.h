#pragma once

#include "shell/upkeep/userdatabasemediator.h"

namespace mj {

/// UserDataBaseMediator for phones and tablets: enters the game and shows the table's background.
class UserDataMediator : public UserDataBaseMediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.UserDataMediator"};

    explicit UserDataMediator(QObject* application)
        : UserDataBaseMediator(NAME, application)
    {
    }

protected:
    void enterGame() override;
    void onTableBgActionEvent(const QImage& picture) override;
};

}
