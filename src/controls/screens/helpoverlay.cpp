#include "controls/screens/helpoverlay.h"

#include "base/tween.h"
#include "controls/frame/mapplication.h"

namespace mj {

HelpOverlay::HelpOverlay(const QString& styleName)
{
    setStyleName(styleName);
    setCentered(false);
    // It may come by itself while the player is asked something.
    setKind(PopupKind::Passes);
}

void HelpOverlay::show(const QVariantList& elements)
{
    m_element = elements.value(0);
    show();
}

void HelpOverlay::show2(const QVariantMap& data)
{
    m_tipData = data;
    show();
}

void HelpOverlay::show()
{
    dispatch(Event(UPDATE_REQUEST));
    // It ends itself once it has faded away, or with the application.
    if (!parent()) setParent(MApplication::instance());
    open(MApplication::instance());
    Q_EMIT tipChanged();
}

void HelpOverlay::remove()
{
    if (std::exchange(m_isLeaving, true)) return;
    // Taps go to the screen again, not to what fades away.
    setEnabled(false);
    TweenOptions fade;
    fade.ease = QEasingCurve::OutCubic;
    fade.onComplete = [this] {
        close();
        dispose();
    };
    Tween::to(this, 0.5, {{"opacity", 0}}, fade);
}

}
