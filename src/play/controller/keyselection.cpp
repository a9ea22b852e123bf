/*
 * Keeps the caret over the hand and the mark on the buttons exclusive: showing either hides the
 * other, and the remembered choice then decides where the arrow keys go. Hiding both leaves that
 * choice as it was.
 */
#include "play/controller/keyselection.h"

#include "table/space/space.h"

namespace mj {

void KeySelection::show(Space& table, bool onTiles)
{
    m_isOnTiles = onTiles;
    if (onTiles) {
        table.showCaretSelection();
        table.hideMoveSelection();
    } else {
        table.showMoveSelection();
        table.hideCaretSelection();
    }
}

void KeySelection::hide(Space& table)
{
    table.hideCaretSelection();
    table.hideMoveSelection();
}

bool KeySelection::leaves(const QString& direction) const
{
    return direction == "up" || (direction == "down" && !m_isOnTiles);
}

void KeySelection::move(Space& table, const QString& direction) const
{
    m_isOnTiles ? table.moveCaretSelection(direction) : table.moveMoveSelection(direction);
}

void KeySelection::toggle(Space& table, bool mustPut, bool hasMoves)
{
    // What counts is the other side: leaving the tiles needs moves to offer, leaving the buttons
    // needs a discard to make.
    if (m_isOnTiles ? hasMoves : mustPut) show(table, !m_isOnTiles);
}

}
