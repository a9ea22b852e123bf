#pragma once

#include <QString>

namespace mj {

class Space;

/// What the arrow keys move: the caret over the tiles of the hand, or the mark on the action buttons.
class KeySelection
{
public:
    bool isOnTiles() const { return m_isOnTiles; }

    void show(Space& table, bool onTiles);
    static void hide(Space& table);
    /// Up, and down from the buttons, leads to the other selection.
    bool leaves(const QString& direction) const;
    void move(Space& table, const QString& direction) const;
    /// To the other selection, if there is something to choose in it.
    void toggle(Space& table, bool mustPut, bool hasMoves);

private:
    bool m_isOnTiles = true;
};

}
