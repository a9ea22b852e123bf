#pragma once

#include "controls/badges/museravatar.h"
#include "lobby/entrance/entranceview.h"
#include "models/user/userratingmodel.h"
#include "models/user/userstatisticsmodel.h"

namespace mj {

/// The lobby of most editions: the player, how he is doing, and one button that leads to a game.
/// What he wants leaves as an ActionEvent, or as a click like those of the lobby.
class Home : public mj::EntranceView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool loadingVisible READ loadingVisible WRITE setLoadingVisible NOTIFY loadingVisibleChanged)
    Q_PROPERTY(int favGameTypeId MEMBER favGameTypeId NOTIFY ratingsUpdated)
    Q_PROPERTY(mj::UserStatisticsModel* stats READ statsObject NOTIFY statsChanged)
    Q_PROPERTY(QString favRating READ favRating NOTIFY ratingsUpdated)
    Q_PROPERTY(QString favRank READ favRank NOTIFY ratingsUpdated)
    Q_PROPERTY(int favBelt READ favBelt NOTIFY ratingsUpdated)
    Q_PROPERTY(QString greetingKey READ greetingKey CONSTANT)
    Q_PROPERTY(mj::MUserAvatar* avatar READ avatar CONSTANT)
public:
    static constexpr Name RATINGS_UPDATED{u"ratings_updated"};

    VIEW_ACTION(PLAY, "playClicked")
    VIEW_ACTION(SHOW_SETTINGS, "settingsClicked")
    VIEW_ACTION(AVATAR, "avatarClick")
    VIEW_ACTION(BACK, "back")

    explicit Home(View* parent = nullptr);

    /// A game is being sought.
    bool loadingVisible() const { return m_loadingVisible; }
    void setLoadingVisible(bool visible);
    int favGameTypeId = 0;
    const std::shared_ptr<UserStatisticsModel>& stats() const { return m_stats; }
    void setStats(const std::shared_ptr<UserStatisticsModel>& stats);
    const std::shared_ptr<UserRatingModel>& ratings() const { return m_ratings; }
    void setRatings(const std::shared_ptr<UserRatingModel>& ratings);

    /// How the player stands in the favourite game type; null without ratings.
    QString favRating() const;
    QString favRank() const;
    int favBelt() const;

    /// A sum of chips or a rating as the player reads it.
    Q_INVOKABLE QString amount(double chips) const;

Q_SIGNALS:
    void loadingVisibleChanged();
    void statsChanged();
    void ratingsUpdated();

protected:
    void backKeyHandler() override { act(BACK); }

private:
    UserStatisticsModel* statsObject() const { return m_stats.get(); }
    MUserAvatar* avatar() { return &m_avatar; }
    /// The text that greets the player at this time of the day.
    QString greetingKey() const;

    MUserAvatar m_avatar;
    bool m_loadingVisible = false;
    std::shared_ptr<UserStatisticsModel> m_stats;
    std::shared_ptr<UserRatingModel> m_ratings;
};

}
