/*
 * Turns the skin's known actions into clicks of the bar, and sends a used item on as a skin event.
 */
#include "gamescreen/results/ingameitems.h"

#include "play/results/iendgamepopup.h"
#include "settings/vocabulary/events.h"

namespace mj {

InGameItems::InGameItems(View* parent)
    : View(parent)
{
    listen<ActionEvent>(ActionEvent::ACTION, this, [this](ActionEvent& event) {
        static const QStringList known{ResultsEvent::OPEN_WALL, ResultsEvent::COFFEE_BREAK, "LinkGame"};
        // Other actions are dropped without a word.
        if (known.contains(event.action())) click(event.action());
    });
}

void InGameItems::use(const QString& item)
{
    dispatch(SkinEvent(SkinEvent::SKIN_EVENT, item, {}, true, true));
}

}
