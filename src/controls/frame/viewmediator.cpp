/*
 * Routes a view's actions, whether they come as an ActionEvent or as a click that carries a map,
 * to the handler stored under the action's name.
 */
#include "controls/frame/viewmediator.h"

#include "settings/vocabulary/events.h"

namespace mj {

void ViewMediator::hearActions(View& view)
{
    constexpr int last = -1;
    view.listen<ActionEvent>(
        ActionEvent::ACTION, this, [this](ActionEvent& event) { answer(event.action(), event.data()); },
        last);
    const auto onClick = [this](EventExt& event) {
        const QVariantMap click = event.data().toMap();
        // The views of the game screen call their data "param".
        answer(click["action"].toString(), click.value("data", click["param"]));
    };
    view.listen<EventExt>(EventExt::CLICK, this, onClick, last);
}

void ViewMediator::answer(const QString& action, const QVariant& data)
{
    // An action without a handler yields an empty function here and is ignored.
    if (const auto handler = m_actions.value(action)) handler(data);
}

}
