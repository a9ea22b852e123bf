/*
 * Switches segments on and off by index and moves the selection when the selected one is affected.
 * Lists set as properties wait for the next frame and then take the same path as direct calls to
 * setEnabledIndecesFull().
 */
#include "controls/buttons/gsbuttonbar.h"

namespace mj {

GSButtonBar::GSButtonBar(View* parent)
    : ButtonBar(parent)
{
}

ButtonBarButton* GSButtonBar::makeButton(const QVariantMap& item, int index, int count)
{
    auto* segment = new GSButtonBarButton(item, this);
    // Of three segments the first two get "right" and the last "no"; a lone segment still gets
    // "right".
    segment->separatorSide = index == 0 || index < count - 1 ? "right" : "no";
    return segment;
}

void GSButtonBar::setEnabledIndecesOnly(const QList<int>& indices, bool enabled)
{
    bool moves = false;
    for (int index : indices)
        moves |= switchButton(index, enabled);
    if (moves) selectFirstEnabled();
}

bool GSButtonBar::setEnabledIndecesFull(const QList<int>& indices, bool enabled)
{
    bool moves = false;
    for (int index = 0; index < count(); ++index) {
        const bool isOn = indices.contains(index) == enabled;
        // switchButton() stands first because it must run for every index; only switching the
        // selected one off moves the selection.
        moves |= switchButton(index, isOn) && !isOn;
    }
    if (moves) selectFirstEnabled();
    return count() > 0;
}

bool GSButtonBar::switchButton(int index, bool enabled)
{
    View* segment = button(index);
    if (!segment || segment->isEnabled() == enabled) return false;
    segment->setEnabled(enabled);
    return index == selectedIndex();
}

void GSButtonBar::selectFirstEnabled()
{
    int index = 0;
    while (index < count() && !button(index)->isEnabled())
        ++index;
    setSelectedIndex(index < count() ? index : -1);
}

void GSButtonBar::applyLater(List& list, const QList<int>& indices)
{
    list = {indices, true};
    Q_EMIT listsChanged();
    // If both lists are set in one frame, the first callback applies both and the second finds
    // nothing pending.
    Scheduler::nextFrame(this, [this] {
        if (std::exchange(m_enable.isPending, false)) setEnabledIndecesFull(m_enable.indices, true);
        if (std::exchange(m_disable.isPending, false)) setEnabledIndecesFull(m_disable.indices, false);
    });
}

}
