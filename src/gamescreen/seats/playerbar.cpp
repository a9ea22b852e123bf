#include "gamescreen/seats/playerbar.h"

#include "play/controller/gameviewactions.h"
#include "session/social/topguildhelper.h"
#include "session/social/topplayershelper.h"
#include "settings/pictures/skinloader.h"

namespace mj {

PlayerBar::PlayerBar(View* parent)
    : View(parent)
    , m_beltIcon(new PlayerBelt(this))
{
    setVisible(false);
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
    return {int(m_tint.red() * part), int(m_tint.green() * part), int(m_tint.blue() * part)};
}

void PlayerBar::waitingMove(int seconds)
{
    m_timerSeconds = seconds;
    m_moveSecondsLeft = std::max(seconds, 0);
    m_progress = seconds < 0 ? 0.5 : 0;
    m_moveTimer.stop();
    if (seconds > 0) m_moveTimer.start();
    Q_EMIT changed();
}

void PlayerBar::tick()
{
    if (--m_moveSecondsLeft == 0) m_moveTimer.stop();
    m_progress = double(m_timerSeconds - m_moveSecondsLeft) / m_timerSeconds;
    Q_EMIT changed();
}

void PlayerBar::reportLater()
{
    if (std::exchange(m_reportIsDue, true)) return;
    // A plate shows the living skin, so whatever that draws next is on the table too.
    Scheduler::after(this, 0, [this] {
        m_reportIsDue = false;
        if (!location.isEmpty()) actUp(GameViewAction::BAR_UPDATED, location);
    });
}

void PlayerBar::guildTapped()
{
    actUp(GameViewAction::GUILD_CLICKED, QVariantMap{{"id", m_guildId}});
}

}
