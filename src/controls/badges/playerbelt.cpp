/*
 * Gathers the values of a player's badge and announces them once per frame, however many setters
 * ran.
 */
#include "controls/badges/playerbelt.h"

#include "base/scheduler.h"
#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"

#include <limits>

namespace mj {

void PlayerBelt::setBelt2(int belt, int gameTypeId, bool dollarSign, bool ps, int cashMode)
{
    setBeltValue(belt);
    setGameTypeId(gameTypeId);
    setShowDollarSign(dollarSign);
    setIsPs(ps);
    setCashMode(cashMode);
}

QString PlayerBelt::standing() const
{
    QString lines;
    // Each entry brings its own leading line break, so a text that isn't empty starts with one.
    if (m_rating != std::numeric_limits<double>::max())
        lines += '\n' + Res::labelled(Res::getValue("UI.Words.Rating"),
                                      FormattersLib::ratingFormatter().format(m_rating));
    // Only 1001 is written as "999+"; 1000 or 1002 would appear as they are.
    if (m_rank != std::numeric_limits<int>::max())
        lines += '\n' + Res::labelled(Res::getValue("Lobby.Home.Rank"),
                                      m_rank == 1001 ? QString("999+") : QString::number(m_rank));
    return lines;
}

void PlayerBelt::touch()
{
    if (std::exchange(m_isTouched, true)) return;
    Scheduler::nextFrame(this, [this] {
        // Cleared before the signals, so a setter called by a listener books another frame.
        m_isTouched = false;
        Q_EMIT propertiesUpdated();
        dispatch(Event(PROPERTIES_UPDATED));
    });
}

}
