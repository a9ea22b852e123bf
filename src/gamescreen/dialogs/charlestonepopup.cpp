/*
 * Holds what the skin shows for one step of the Charleston and closes with a map that names the
 * action taken. The text, the button and the state are signalled only when they really change.
 */
#include "gamescreen/dialogs/charlestonepopup.h"

#include "base/log.h"

namespace mj {

CharlestonePopup::CharlestonePopup(View* parent)
    : MPanel(parent)
{
    setStyleName("drTextXS");
}

void CharlestonePopup::setType(int type)
{
    static const QStringList states{"normal", "control", "confirm", "opposite"};
    m_type = type;
    // The type is the index into the states, so 2 gives "confirm". The check must stay before the
    // lookup, as -1 or 4 would reach outside the list.
    if (type < 0 || type >= states.size()) return Log::warn("CharlestonePopup", "set type(): unknown type");
    if (std::exchange(m_currentState, states[type]) != states[type]) Q_EMIT changed();
}

void CharlestonePopup::setText(const QString& text)
{
    if (std::exchange(m_text, text) != text) Q_EMIT changed();
}

void CharlestonePopup::setHasPutButton(bool has)
{
    if (std::exchange(m_hasPutButton, has) != has) Q_EMIT changed();
}

void CharlestonePopup::put()
{
    close(true, QVariantMap{{"action", "put"}});
}

void CharlestonePopup::confirm(bool yes)
{
    close(true, QVariantMap{{"action", "confirm"}, {"value", yes ? "yes" : "no"}});
}

void CharlestonePopup::passAcross(int count)
{
    close(true, QVariantMap{{"action", "ch3"}, {"value", count}});
}

}
