/*
 * Builds the warning from the game's name and leaves it empty without one. A single signal
 * announces name, warning and loss together.
 */
#include "gamescreen/dialogs/leavegameconfirmationpopup.h"

#include "settings/texts/res.h"

namespace mj {

void LeaveGameConfirmationPopup::setGameName(const QString& name)
{
    m_gameName = name;
    m_warnMessage = name.isEmpty()
                        ? QString()
                        : Res::getStringP("Game.Dialog.Leave.Confirmation", {{"%%gameName%%", name}});
    Q_EMIT gameNameChanged();
}

}
