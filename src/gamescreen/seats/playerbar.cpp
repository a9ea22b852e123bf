/*
 * Holds the data of one seat's name bar and turns its changes into reports to the table. A new
 * name, belt or turn is compared with the old one first, so that only a difference emits changed.
 * Each changed leads to reportLater(), which folds a burst of them into one BAR_UPDATED. The
 * colours go through lookChanged instead.
 */
#include "gamescreen/seats/playerbar.h"

#include "play/controller/gameviewactions.h"
#include "session/social/topguildhelper.h"
#include "session/social/topplayershelper.h"
#include "settings/pictures/skinloader.h"

namespace mj {

PlayerBar::PlayerBar(ITableView* table)
    : View(table)
    , m_table(table)
    , m_beltIcon(new PlayerBelt(this))
{
    setVisible(false);
    connect(table, &ITableView::turnChanged, this, &PlayerBar::followTurn);
    connect(this, &PlayerBar::changed, this, &PlayerBar::reportLater);
}

void PlayerBar::setName(const QString& name)
{
    if (sameText(m_playerName, name)) return;
    m_playerName = name;
    setVisible(!name.isNull());
    Q_EMIT changed();
}

void PlayerBar::setBelt(int belt)
{
    if (m_beltIcon->beltValue() == belt) return;
    m_beltIcon->setBelt2(belt, -1, false);
    Q_EMIT changed();
}

void PlayerBar::setCountry(const QString& code)
{
    if (m_countryCode == code) return;
    m_countryIcon = code.isEmpty() ? QUrl() : SkinLoader::getFlag(code);
    set(m_countryCode, code);
}

void PlayerBar::setGuild(int id, const QString& name)
{
    set(m_guildId, id);
    set(m_guildName, name);
}

QUrl PlayerBar::topGuildIcon() const
{
    return TopGuildHelper::getRankIcon(m_topGuildRank);
}

QUrl PlayerBar::topPlayerIcon() const
{
    return TopPlayersHelper::getRankIcon(m_topPlayerRank);
}

void PlayerBar::setLineColor(const QColor& color)
{
    if (color == lineColor()) return;
    m_tint = color;
    Q_EMIT lookChanged();
}

QColor PlayerBar::shade(double part) const
{
    // Fractions are cut off: a red of 200 at 0.25 gives 50. Without a tint all parts are 0, which
    // gives black.
    return {int(m_tint.red() * part), int(m_tint.green() * part), int(m_tint.blue() * part)};
}

bool PlayerBar::isSelected() const
{
    const ShownTurn& turn = m_table->turn();
    // A bar without a side must not match a turn that has none either. During a break nobody is
    // lit.
    return !location.isEmpty() && turn.side == location && turn.waits != ShownTurn::Waits::ForBreak;
}

double PlayerBar::moveSecondsLeftProgress() const
{
    constexpr int steps = 40;
    const MoveTimeout& time = m_table->turn().time;
    if (!isSelected() || time.seconds() <= 0) return 0;
    // Rounding to fortieths spares redraws: of 60 seconds, both 59 and 58 left give 1/40, so the
    // second of them changes nothing.
    return std::round(steps * (1 - double(time.secondsLeft()) / time.seconds())) / steps;
}

void PlayerBar::followTurn()
{
    const std::pair turn(isSelected(), moveSecondsLeftProgress());
    // Other changes of the turn do not alter this bar, and announcing them would have its plate
    // redrawn for nothing.
    if (std::exchange(m_drawnTurn, turn) != turn) Q_EMIT changed();
}

void PlayerBar::reportLater()
{
    if (std::exchange(m_reportIsDue, true)) return;
    // A plate shows the living skin, so whatever that draws next is on the table too.
    Scheduler::after(this, 0, [this] {
        // Cleared before the report, so that a change made in answer to it is reported in turn.
        // The side is read only now, so it is the latest one.
        m_reportIsDue = false;
        if (!location.isEmpty()) actUp(GameViewAction::BAR_UPDATED, location);
    });
}

}
