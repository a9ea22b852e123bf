/*
 * Fills the menus and the action bar, reports what is chosen in them, and places the bar and the
 * menu of a tile. setUpMenus() runs once from the constructor and wires each control to act() or
 * actUp(); the other methods are called later to change options, button states or positions. The
 * bar's position is shared by dragging, the saved setting and the view's state, and
 * setMenuPosition() is the one place that changes it. The tile menu remembers its anchor, so that
 * it can be placed again when its size changes.
 */
#include "gamescreen/frame/qelgameview.h"
#include "settings/config/coresettings.h"
#include "settings/sound/audio.h"
#include "settings/sound/audiomanager.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/movetypes.h"

namespace mj {

void QelGameView::setUpMenus()
{
    using namespace GameViewAction;
    namespace Move = MoveTypes::GAME;
    // The label is looked up now and kept as text. The action ends up in the option's data field,
    // from which the listeners read it.
    const auto entry = [](const char* key, const QString& action, const char* icon = "") {
        return MenuOption{Res::getValue(key), action, icon};
    };
    // The order fixes the indices used by setActionButtonsStates() and setActionButtonLabel(): 0
    // is pass, 3 is kong and 5 is mahjong. Moving an entry changes which button those calls reach.
    QelGameView::setActionButtons(
        {entry("Enum.GameMove.pass", Move::PASS), entry("Enum.GameMove.chow", Move::CHOW),
         entry("Enum.GameMove.pung", Move::PUNG), entry("Enum.GameMove.kong", Move::KONG),
         entry("Game.Bar.Self", Move::MAHJONG_SELF), entry("Enum.GameMove.mahjong", Move::MAHJONG)});
    connect(m_bbMove, &GameButtonBar::committed, this, [this](const QString& move) { act(move); });
    // The finger that carries the bar makes no move when it is lifted.
    connect(m_barDrag, &MoveBarDrag::changed, this,
            [this] { m_bbMove->setEnabled(!m_barDrag->isDragging()); });
    connect(m_barDrag, &MoveBarDrag::dropped, this, [this](const QString& position) {
        // An empty position means that the bar was dropped at no new place, so it stays where it
        // was.
        if (!position.isEmpty()) setMenuPosition(position);
        CoreSettings::GAME.moveBarPosition = m_menuPosition;
    });

    const MenuOption leaveGame = entry("Game.Menu.Leave", LEAVE_GAME_CLICK, "rlm_leave");
    m_optionsMenu->setDataProvider({leaveGame});
    m_rightMenu->setDataProvider({entry("Game.Menu.Sort", SORT, "rlm_sort"), leaveGame});
    // The entries on the right are commands, so none of them stays marked as the current choice.
    m_rightMenu->setSelectable(false);
    m_rightMenu->setStaticIcon("ho_dots");

    for (DMenu* menu : {m_leftMenu, m_rightMenu}) {
        const bool isLeft = menu == m_leftMenu;
        menu->listen<ActionEvent>(DMenu::OPTION_SELECTED, this, [this, isLeft](ActionEvent& event) {
            // The data means different things on the two sides: on the left it is the option's
            // value and is sent along with a fixed action, on the right it is the action itself.
            const QVariant choice = event.data().value<MenuOption>().data;
            if (isLeft)
                actUp(AUTO_MOVE_OPTION_CHANGED, choice);
            else
                actUp(choice.toString());
            AudioManager::playSound(Audio::Sounds::Main::CLICK);
        });
        menu->listen<ActionEvent>(DMenu::SETTING_CHANGED, this, [this, isLeft](ActionEvent& event) {
            if (event.action() == DMenu::ALWAYS_OPENED)
                actUp(isLeft ? L_OPEN_MODE_CHANGED : R_OPEN_MODE_CHANGED, event.data());
            else
                actUp(isLeft ? L_GRAYED_OUT_CHANGED : R_GRAYED_OUT_CHANGED, event.data());
        });
    }
    // The position depends on the menu's width and height, so a later change of size must place it
    // again around the same anchor.
    connect(m_actMenu, &PopupView::sizeChanged, this, &QelGameView::placeActMenu);
}

void QelGameView::setMenuPosition(const QString& position)
{
    m_menuPosition = position;
    // Any value other than "left" and "bottom", even an empty one, puts the bar on the right.
    setState(position == "left" ? "leftMenu" : position == "bottom" ? "bottomMenu" : "rightMenu");
    m_bbMove->setStyleName(position == "bottom" ? "" : "vertical");
}

std::optional<MenuOption> QelGameView::autoPassOptionSelected() const
{
    // The first match wins, and the result is empty when no option fits. Data that is not a number
    // reads as 0 and so matches option 0.
    for (const MenuOption& option : autoPassOptions())
        if (option.data.toInt() == autoPassOption()) return option;
    return {};
}

void QelGameView::setAutoPassOption(int option)
{
    // The base class comes first, because the lookup in the next step compares with
    // autoPassOption().
    ITableView::setAutoPassOption(option);
    m_leftMenu->setSelectedOption(autoPassOptionSelected());
}

void QelGameView::setActionButtonsStates(const QList<bool>& enabled)
{
    // A short list leaves the remaining buttons as they are: {true, false} touches just pass and
    // chow. Surplus entries find no button and are passed over.
    for (int i = 0; i < enabled.size(); ++i)
        if (View* button = m_bbMove->button(i)) button->setEnabled(enabled[i]);
}

void QelGameView::setActionButtonLabel(int index, const QString& label)
{
    if (auto* button = m_bbMove->button(index)) button->setLabel(label);
}

void QelGameView::removeActionButtonsIcons()
{
    // Ends at the first index without a button, so no count is needed.
    for (int i = 0; auto* button = m_bbMove->button(i); ++i)
        button->setIcon({});
}

void QelGameView::displayActMenu(const QList<ActMenuItem>& items, std::optional<QPointF> at, Until end)
{
    m_actMenu->setUntil(end);
    m_actMenuHasPoint = at.has_value();
    // Without a given point the menu opens at the last press. The anchor is stored because
    // placeActMenu() may run again long after this call.
    m_actMenuAnchor = at.value_or(m_pointer);
    m_actMenu->setDataProvider(items);
    m_actMenu->open(this);
    // Needed even with the size handler, which stays silent when the new items give the same size
    // as before.
    placeActMenu();
}

void QelGameView::placeActMenu()
{
    const double width = m_actMenu->width(), height = m_actMenu->height();
    // At a press, the menu stands centred above it: 200 by 100 at (300, 500) gets its corner at
    // (200, 400). At a given point, its left edge starts there and 0.64 of its height lies above,
    // so the same numbers give (300, 436).
    const QPointF offset =
        m_actMenuHasPoint ? QPointF(0, 0.64 * height) : QPointF(std::trunc(width / 2), height);
    const QPointF corner = m_actMenuAnchor - offset;
    // A tile at either end of the hand is nearer to the screen's edge than half a menu.
    QRectF menu(std::max(0.0, std::min(corner.x(), gameContainer().width() - width)),
                std::max(0.0, corner.y()), width, height);
    // The menu gives way towards the wider side. With a container of 1000 and a clock from 450 to
    // 550, 450 is below 500 and the menu moves to start at 550. An empty clock place intersects
    // nothing and moves nothing.
    if (menu.intersects(m_clockPlace))
        m_clockPlace.x() < gameContainer().width() / 2 ? menu.moveLeft(m_clockPlace.right())
                                                       : menu.moveRight(m_clockPlace.left());
    m_actMenu->place(menu.x(), menu.y());
}

}
