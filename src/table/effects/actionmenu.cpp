/*
 * Keeps one button for each type of move and shows a row of them for the moves of the moment.
 * setActionTypes() builds the buttons, showActionButtons() lights and places them, and draw()
 * turns them into sprites that carry the button as their target. The choice by keys is an index
 * into the moves last shown, not into the buttons, and it shows itself through the same swelling
 * as a pointer does. A tapped button's event is raised again as the menu's own.
 */
#include "table/effects/actionmenu.h"

#include "settings/vocabulary/events.h"
#include "settings/vocabulary/movetypes.h"
#include "table/space/repaint.h"

namespace mj {

static constexpr double WordGap = 16;
/// The plates hang under the line of the row, clear of most discards.
static constexpr double WordDrop = 20;

static double shownWidth(const ActionButton& button)
{
    return button.width() * ActionButton::defaultScaleFactor;
}

void ActionMenu::setActionTypes(const QList<ActionType>& types)
{
    m_buttons.clear();
    for (const ActionType& type : types) {
        m_buttons.push_back(std::make_unique<ActionButton>(type.id, type.label, type.color));
        // Passes the button's action and move on under the menu's own event type, so listeners
        // need not know the buttons, which are replaced here.
        m_buttons.back()->listen<ActionEvent>(ActionEvent::ACTION, this, [this](ActionEvent& event) {
            dispatch(ActionEvent(ACTION_CLICKED, event.action(), event.data()));
        });
    }
    if (visible) Repaint::request();
}

ActionButton* ActionMenu::button(const QString& move) const
{
    for (const auto& button : m_buttons)
        if (button->type == move) return button.get();
    return nullptr;
}

void ActionMenu::showActionButtons(const QStringList& moves)
{
    // The old state counts too: a row that has just been hidden needs one more frame to vanish.
    const bool wasVisible = std::exchange(visible, !moves.isEmpty());
    if (wasVisible || visible) Repaint::request();
    if (!visible) return;
    // One more word moves the others.
    if (!wasVisible || moves != m_moves) arrive();
    m_moves = moves;
    m_totalWidth = 0;
    QList<ActionButton*> row;
    for (const auto& button : m_buttons) {
        button->setActive(moves.contains(button->type));
        button->setIsOver(false);
        if (button->active() || !flexible) m_totalWidth = int(m_totalWidth + shownWidth(*button));
        // When not flexible, the whole set stands in the order it was built, lit or dimmed. When
        // flexible, the loop below fills the row in the order of the moves, passing over
        // duplicates and moves without a word.
        if (!flexible) row << button.get();
    }
    for (const QString& move : moves)
        if (ActionButton* word = button(move); word && !row.contains(word)) row << word;

    // Words run rightward from minus the total width, and the gaps push the end past the origin.
    // For words shown 60 and 40 wide, the first is centred at -100 + 30 = -70, the offset becomes
    // 100 - 76 = 24, and the second is centred at -24 + 20 = -4.
    int offset = m_totalWidth;
    for (ActionButton* word : row) {
        word->position.x = -offset + shownWidth(*word) / 2;
        offset = int(offset - (shownWidth(*word) + WordGap));
    }
}

void ActionMenu::setIsCovered(bool covered)
{
    if (std::exchange(m_isCovered, covered) == covered) return;
    arrive();
    Repaint::request();
}

void ActionMenu::arrive()
{
    for (const auto& button : m_buttons)
        button->arrival.begin();
}

bool ActionMenu::takesKey() const
{
    return !visible ||
           std::ranges::all_of(m_buttons, [](const auto& word) { return word->arrival.isSeen(); });
}

void ActionMenu::setSelectedIndex(int index)
{
    if (index == m_selectedIndex) return;
    // value() gives an empty string for an index out of range, so -1 finds no word to swell or to
    // shrink.
    if (ActionButton* old = button(m_moves.value(m_selectedIndex))) old->setIsOver(false);
    m_selectedIndex = index;
    if (ActionButton* chosen = button(m_moves.value(index))) chosen->setIsOver(true);
}

void ActionMenu::showSelection(int index)
{
    if ((index >= 0 && index < int(m_buttons.size()) - 1) || m_moves.isEmpty())
        return setSelectedIndex(index);
    if (m_buttons.empty()) return hideSelection();
    int last = int(m_moves.size()) - 1;
    // Stops at 0, so the first move is chosen even if it is one of these two.
    while (last > 0 &&
           (MoveTypes::GAME::USER_DECLARE_DRAW == m_moves[last] || MoveTypes::GAME::READY == m_moves[last]))
        --last;
    setSelectedIndex(last);
}

void ActionMenu::moveSelection(const QString& direction)
{
    const int last = int(m_moves.size()) - 1;
    if (last < 0) return;
    // Wraps at both ends. From -1, with nothing chosen, right takes the first move and left the
    // last.
    if (direction == "right") setSelectedIndex(m_selectedIndex < last ? m_selectedIndex + 1 : 0);
    if (direction == "left") setSelectedIndex(m_selectedIndex > 0 ? m_selectedIndex - 1 : last);
}

void ActionMenu::draw(EffectCanvas& canvas) const
{
    // Without sprites there are no targets either, so a covered row can't be tapped.
    if (!visible || m_isCovered) return;
    const Rotation turn = Rotation::of(rotationX, rotationY, 0);
    const Point3D origin = position - turn * Point3D{0, 0, WordDrop};
    // A swollen word covers its neighbours.
    for (const bool swollen : {false, true})
        for (const auto& button : m_buttons) {
            if (!button->visible || button->isOver() != swollen) continue;
            Sprite word =
                button->sprite(origin + turn * button->position, turn * Point3D{button->scale, 0, 0},
                               turn * Point3D{0, 0, button->scale});
            word.target = button.get();
            canvas.add(word);
        }
}

}
