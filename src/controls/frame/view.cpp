/*
 * Carries a view's state, reports the player's gestures as events and ends the view in two steps.
 * The setters share one helper that stores before it signals, so a skin that reads back gets the
 * new value.
 */
#include "controls/frame/view.h"

#include "controls/frame/skins.h"
#include "settings/vocabulary/events.h"

#include <QQmlEngine>

namespace mj {

View::View(View* parent)
    : EventDispatcher(parent)
{
}

View::~View() = default;

void View::keepFromCollector()
{
    QQmlEngine::setObjectOwnership(this, QQmlEngine::CppOwnership);
}

PopupLayer* View::popupLayer() const
{
    return parentView() ? parentView()->popupLayer() : nullptr;
}

QUrl View::skin() const
{
    // metaObject() is virtual, so the search starts at the most derived class.
    return Skins::find(metaObject(), m_styleName);
}

void View::setStyleName(const QString& name)
{
    change(m_styleName, name, &View::skinChanged);
}
void View::setState(const QString& state)
{
    change(m_state, state, &View::stateChanged);
}
void View::setVisible(bool visible)
{
    change(m_visible, visible, &View::visibleChanged);
}
void View::setEnabled(bool enabled)
{
    change(m_enabled, enabled, &View::enabledChanged);
}
void View::setOpacity(double opacity)
{
    change(m_opacity, opacity, &View::opacityChanged);
}

void View::act(const QString& action, const QVariant& data)
{
    dispatch(ActionEvent(ActionEvent::ACTION, action, data));
}

void View::actUp(const QString& action, const QVariant& data)
{
    dispatch(ActionEvent(ActionEvent::ACTION, action, data, true, true));
}

void View::click(const QString& action, const QVariant& data)
{
    QVariantMap wish{{"action", action}};
    // Without data the key is left out, so a listener can tell none from an empty value.
    if (data.isValid()) wish["data"] = data;
    dispatch(EventExt(EventExt::CLICK, wish));
}

void View::dispose()
{
    // A second call must neither signal nor post the deletion again.
    if (m_disposed) return;
    m_disposed = true;
    // The skin's items are deleted by events posted now, so they are gone before the view that they read.
    Q_EMIT disposed();
    deleteLater();
}

}
