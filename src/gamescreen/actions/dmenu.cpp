/*
 * Drives a menu whose strip slides by tweening the layout's step between 0 and 1. openMenu marks
 * the strip as out at once, while hideMenu leaves the mark until its tween is complete and
 * closeMenu clears it. A tap goes through choose, which hides the strip, stores the option and
 * reports it as an event.
 */
#include "gamescreen/actions/dmenu.h"

#include "base/tween.h"
#include "settings/vocabulary/events.h"

namespace mj {

namespace {
constexpr double SlideSeconds = 0.5;
/// Long enough for a mouse to get from the tab to the items.
constexpr double SlideBackDelay = 0.2;
}

DMenu::DMenu(const QString& position, const QString& direction, View* parent)
    : View(parent)
    , m_position(position)
    , m_layout(new DMLayout(this))
{
    m_layout->direction = direction;
    updateState();
}

void DMenu::setPosition(const QString& position)
{
    if (set(m_position, position)) updateState();
}

void DMenu::setDirection(const QString& direction)
{
    if (set(m_layout->direction, direction)) Q_EMIT m_layout->changed();
}

void DMenu::setDataProvider(const QList<MenuOption>& options)
{
    if (set(m_options, options)) Q_EMIT itemsChanged();
}

QVariantList DMenu::items() const
{
    QVariantList items;
    for (const MenuOption& option : m_options)
        items << QVariant::fromValue(option);
    return items;
}

void DMenu::setSelectedOption(const std::optional<MenuOption>& option)
{
    if (m_selectable && set(m_selected, option)) dispatch(Event(SELECTED_OPTION_UPDATED));
}

QString DMenu::icon() const
{
    return m_staticIcon.isEmpty() && m_selected ? m_selected->icon : m_staticIcon;
}

void DMenu::setAlwaysOpened(bool on)
{
    if (!set(m_alwaysOpened, on)) return;
    // Switching this off doesn't hide the strip; that takes a later hideMenu.
    if (on) openMenu();
    dispatch(ActionEvent(SETTING_CHANGED, ALWAYS_OPENED, on));
}

void DMenu::setGrayedOut(bool on)
{
    if (!set(m_grayedOut, on)) return;
    updateState();
    dispatch(ActionEvent(SETTING_CHANGED, GRAYED_OUT, on));
}

void DMenu::openMenu()
{
    set(m_isOut, true);
    Tween::to(m_layout, SlideSeconds, {{"step", 1.0}},
              {.ease = QEasingCurve::OutExpo, .overwrite = Overwrite::All});
}

void DMenu::hideMenu()
{
    if (m_alwaysOpened || !m_isOut) return;
    Tween::to(m_layout, SlideSeconds, {{"step", 0.0}},
              {.ease = QEasingCurve::InExpo,
               .delay = SlideBackDelay,
               .overwrite = Overwrite::All,
               .onComplete = [this] { closeMenu(); }});
}

void DMenu::closeMenu()
{
    // Asked again because the menu may have been set to stay open while the strip was sliding
    // back.
    if (!m_alwaysOpened) set(m_isOut, false);
}

void DMenu::choose(int index)
{
    if (index < 0 || index >= m_options.size()) return;
    hideMenu();
    // The option already selected only hides the strip. A menu that isn't selectable stores no
    // choice here, so the same command can be sent twice in a row.
    if (index == selectedIndex()) return;
    // A copy, since listeners to the selection event may replace m_options before the second event
    // is sent.
    const MenuOption option = m_options[index];
    setSelectedOption(option);
    dispatch(ActionEvent(OPTION_SELECTED, {}, QVariant::fromValue(option)));
}

}
