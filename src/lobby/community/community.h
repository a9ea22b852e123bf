#pragma once

#include "controls/screens/liststate.h"
#include "controls/screens/viewext.h"
#include "models/social/tophundredplayermodel.h"
#include "settings/vocabulary/enum.h"

namespace mj {

/// The hundred best players of a game type, and the scores of a marathon. A type is an entry {data: its id,
/// label}; a row is {place, name, guildId, value, isMarked}.
class Community : public mj::ViewExt
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList filterGT MEMBER m_filterGT NOTIFY filtersChanged)
    Q_PROPERTY(QVariantList filterGT2 MEMBER m_filterGT2 NOTIFY filtersChanged)
    Q_PROPERTY(bool hasMultipleGameTypes READ hasMultipleGameTypes NOTIFY filtersChanged)
    Q_PROPERTY(bool marathonFilterAvailable READ marathonFilterAvailable NOTIFY filtersChanged)
    Q_PROPERTY(QString selectedGameTypeTop100Label READ selectedGameTypeTop100Label NOTIFY top100Changed)
    Q_PROPERTY(QVariantList top100 READ top100 NOTIFY top100Changed)
    Q_PROPERTY(QString top100State READ top100State NOTIFY top100Changed)
    Q_PROPERTY(int soughtRow READ soughtRow NOTIFY top100Changed)
    Q_PROPERTY(QString selectedGameTypeMarathonLabel READ selectedGameTypeMarathonLabel NOTIFY winnersChanged)
    Q_PROPERTY(QVariantList recentWinners READ recentWinners NOTIFY winnersChanged)
    Q_PROPERTY(QString marathonState READ marathonState NOTIFY winnersChanged)
    Q_PROPERTY(bool showWinners READ showWinners NOTIFY winnersChanged)
public:
    VIEW_ACTION(HOME_CLICK, "homeClick")
    /// Both with the id of the type.
    VIEW_ACTION(GET_TOP_100, "getTop100")
    VIEW_ACTION(GET_MARATHON_RESULTS, "getMarathonResults")

    using ViewExt::ViewExt;

    void setFilters(const QVariantList& gameTypes, const QVariantList& marathonTypes);
    void setTop100(const QList<std::shared_ptr<TopHundredPlayerModel>>& players);
    void top100Failed();
    /// Records as the server has sent them.
    void setRecentWinners(const QVariantList& scores);
    void marathonFailed();
    /// The player's own rows stand out, and so do those of whom he looks for.
    int myUserId = 0;
    int soughtUserId = 0;
    int cashMode = Enum::CashSettings::CASH_AND_FUN;

    bool hasMultipleGameTypes() const { return m_filterGT.size() > 1; }
    bool marathonFilterAvailable() const { return m_filterGT2.size() > 1; }
    QString selectedGameTypeTop100Label() const { return m_gameType.value("label").toString(); }
    QString selectedGameTypeMarathonLabel() const { return m_marathonType.value("label").toString(); }
    const QVariantList& top100() const { return m_top100; }
    QString top100State() const { return m_top100Wait.name(); }
    /// -1 where he isn't listed, and without one.
    int soughtRow() const { return m_soughtRow; }
    bool isWaitingForTop100(int gameType) const
    {
        return m_top100Wait.isLoading() && m_gameType.value("data") == gameType;
    }
    const QVariantList& recentWinners() const { return m_recentWinners; }
    QString marathonState() const { return m_marathon.name(); }
    bool showWinners() const { return marathonFilterAvailable() || !m_recentWinners.isEmpty(); }

    /// An entry that is new asks for its list.
    Q_INVOKABLE void setSelectedGameTypeTop100(const QVariantMap& entry);
    Q_INVOKABLE void askForTop100();
    Q_INVOKABLE void setSelectedGameTypeMarathon(const QVariantMap& entry);
    Q_INVOKABLE void askForMarathon();

Q_SIGNALS:
    void filtersChanged();
    void top100Changed();
    void winnersChanged();

protected:
    void backKeyHandler() override { act(HOME_CLICK); }

private:
    QVariantMap rowOf(int place, int userId, const QString& name, const std::shared_ptr<GuildDTO>& guild,
                      const QString& value) const;

    QVariantList m_filterGT;
    QVariantList m_filterGT2;
    QVariantMap m_gameType;
    QVariantMap m_marathonType;
    QVariantList m_top100;
    int m_soughtRow = -1;
    QVariantList m_recentWinners;
    ListState m_top100Wait;
    ListState m_marathon;
};

}
