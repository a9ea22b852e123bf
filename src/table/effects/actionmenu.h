#pragma once

#include "table/effects/actionbutton.h"

#include <QStringList>

#include <memory>
#include <vector>

namespace mj {

/// The row of words before the player with the moves that he can make now. A tapped one raises an ActionEvent
/// of type ACTION_CLICKED with the action MENU_CLICK and the move.
class ActionMenu : public EventDispatcher, public TableObject
{
    Q_OBJECT
public:
    static constexpr Name ACTION_CLICKED{u"actionClicked"};
    static constexpr Name MENU_CLICK = ActionButton::MENU_CLICK;

    struct ActionType {
        QString id;
        QString label;
        /// 0xRRGGBB
        unsigned color;
    };

    /// Only the moves of the moment are in the row.
    static inline bool flexible = false;

    ActionMenu() { visible = false; }

    /// Replaces all words; they are seen from the next showActionButtons() on.
    void setActionTypes(const QList<ActionType>& types);
    /// The moves that can be made now; none hides the row.
    void showActionButtons(const QStringList& moves);
    /// While the player chooses how to make his move.
    void setIsCovered(bool covered);
    bool isCovered() const { return m_isCovered; }
    /// A key may choose one.
    bool takesKey() const;
    /// Of the words in the row, without the gaps between them.
    int totalWidth() const { return m_totalWidth; }
    /// Null for a move without a word.
    ActionButton* button(const QString& move) const;

    // The choice by keys: an index into the moves last shown, -1 for none.

    int selectedIndex() const { return m_selectedIndex; }
    void setSelectedIndex(int index);
    /// Without a fitting index it takes the last move that is no declaration of ready or of a draw.
    void showSelection(int index = -1);
    /// "left" or "right".
    void moveSelection(const QString& direction);
    void hideSelection() { setSelectedIndex(-1); }

    void draw(EffectCanvas& canvas) const;

private:
    void arrive();

    bool m_isCovered = false;
    std::vector<std::unique_ptr<ActionButton>> m_buttons;
    QStringList m_moves;
    int m_totalWidth = 0;
    int m_selectedIndex = -1;
};

}
