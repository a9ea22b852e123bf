/*
 * Builds the menu for a tapped tile and turns the chosen entry back into a move; Discard and
 * Replace are the names that tie the two halves together.
 */
#include "variants/rules/setasidemenu.h"

#include "settings/texts/res.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/movetypes.h"

namespace mj::SetAsideMenu {

constexpr Name Discard{u"discardFlower"};
constexpr Name Replace{u"replaceFlower"};

QList<ActMenuItem> items(const QString& tile)
{
    return {{Res::getValue("Game.Menu.discard_" + tile), Discard, false, 0},
            {Res::getValue("Game.Menu.replace_" + tile), Replace, false, 0},
            {Res::getValue("Game.Menu.cancel"), "cancel", tile == "flower", 0}};
}

// Cancel and actions of another kind give an empty string, so the caller has to test for it before
// it makes a move.
QString chosenMove(const ActionEvent& event, const QString& replacingMove)
{
    if (event.action() != GameViewAction::ACT_MENU_SELECTED) return {};
    const QString choice = event.data().toString();
    return choice == Discard   ? MoveTypes::GAME::PUT_TILE.str()
           : choice == Replace ? replacingMove
                               : QString();
}

}
