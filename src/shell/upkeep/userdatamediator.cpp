/*
 * Fills the base class's two hooks: one sends a notification, the other hands the picture to the
 * table's space.
 */
#include "shell/upkeep/userdatamediator.h"

#include "settings/vocabulary/notifconst.h"
#include "table/space/spacemobileflex.h"

namespace mj {

void UserDataMediator::enterGame()
{
    notify(NotifConst::COMMAND::GAMES::ENTER_GAME, nullptr);
}

void UserDataMediator::onTableBgActionEvent(const QImage& picture)
{
    SpaceMobileFlex::getInstance().setBackground(picture);
}

}
