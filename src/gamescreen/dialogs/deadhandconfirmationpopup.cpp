/*
 * Asks about the player whose name is set and keeps where the dialog is to stand. The question is
 * put together whenever it is read, so a new name needs only its signal.
 */
#include "gamescreen/dialogs/deadhandconfirmationpopup.h"

#include "settings/texts/res.h"

namespace mj {

void DeadHandConfirmationPopup::setPlayerName(const QString& name)
{
    if (std::exchange(m_playerName, name) != name) Q_EMIT playerNameChanged();
}

QString DeadHandConfirmationPopup::question() const
{
    return Res::getStringP("Game.Dialog.DeadHand.Confirmation", {{"%%playerName%%", m_playerName}});
}

void DeadHandConfirmationPopup::placeBeside(const QString& side, const QPointF& pointer)
{
    m_side = side;
    m_pointer = pointer;
    Q_EMIT besideChanged();
}

}
