/*
 * Holds what the home screen shows of the player and turns ratings, ranks and the hour into texts
 * for the skin. The setters store the shared models and signal the change, after which the skin
 * reads the derived values again.
 */
#include "lobby/home/home.h"

#include "avatars/picture/avatarloader.h"
#include "base/clock.h"
#include "settings/texts/formatterslib.h"

#include <QQmlEngine>

namespace mj {

Home::Home(View* parent)
    : EntranceView(parent)
    , m_avatar(new AvatarLoader)
{
    connect(this, &Home::userChanged, this, [this] { m_avatar.setUserData(user()); });
}

void Home::setLoadingVisible(bool visible)
{
    if (m_loadingVisible == visible) return;
    m_loadingVisible = visible;
    Q_EMIT loadingVisibleChanged();
}

void Home::setStats(const std::shared_ptr<UserStatisticsModel>& stats)
{
    // The skin reads it, but never owns it.
    if (stats) QQmlEngine::setObjectOwnership(stats.get(), QQmlEngine::CppOwnership);
    // There is no check for the same object here, unlike in setRatings(), so setting it again
    // still makes the skin read it anew.
    m_stats = stats;
    Q_EMIT statsChanged();
}

void Home::setRatings(const std::shared_ptr<UserRatingModel>& ratings)
{
    if (m_ratings == ratings) return;
    m_ratings = ratings;
    Q_EMIT ratingsUpdated();
    dispatch(Event(RATINGS_UPDATED));
}

QString Home::favRating() const
{
    if (!m_ratings) return {};
    return amount(m_ratings->getValueByType(favGameTypeId)->rating());
}

QString Home::favRank() const
{
    if (!m_ratings) return {};
    const int rank = m_ratings->getValueByType(favGameTypeId)->rank();
    // Ranks 1 to 999 are shown as they are; 0 and 1000 both give "1k+".
    return rank >= 1 && rank <= 999 ? QString::number(rank) : "1k+";
}

int Home::favBelt() const
{
    return m_ratings ? m_ratings->getValueByType(favGameTypeId)->belt() : 0;
}

QString Home::amount(double chips) const
{
    return FormattersLib::chipsFormatter().format(chips);
}

QString Home::greetingKey() const
{
    // 5 to 11 is morning, 12 to 17 afternoon, and 18 to 4 evening, past midnight too.
    const int hour = Clock::dateTime().time().hour();
    return hour >= 5 && hour < 12    ? "Lobby.Home.Morning"
           : hour >= 12 && hour < 18 ? "Lobby.Home.Afternoon"
                                     : "Lobby.Home.Evening";
}

}
