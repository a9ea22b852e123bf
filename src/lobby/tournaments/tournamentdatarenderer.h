#pragma once

#include "controls/frame/rowview.h"
#include "models/tournament/tournamentmodel.h"

namespace mj {

using TournamentPtr = std::shared_ptr<TournamentModel>;

/// One tournament of the list. A tap raises BUTTON_ACTION with {type, data}: what the row offers, and its
/// tournament.
class TournamentDataRenderer : public mj::RowView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString tourName READ tourName NOTIFY changed)
    Q_PROPERTY(bool isSitAndGo READ isSitAndGo NOTIFY changed)
    Q_PROPERTY(QString startTime READ startTime NOTIFY changed)
    Q_PROPERTY(QString playersText READ playersText NOTIFY changed)
    Q_PROPERTY(QString roundsText READ roundsText NOTIFY changed)
    Q_PROPERTY(QString buttonText READ buttonText NOTIFY changed)
    Q_PROPERTY(QString actionType READ actionType NOTIFY changed)
    /// The rules and the state in a line.
    Q_PROPERTY(QString summary READ summary NOTIFY changed)
    Q_PROPERTY(QVariantMap fees READ fees NOTIFY changed)
    /// His last tap on it isn't answered yet.
    Q_PROPERTY(bool isWaiting READ isWaiting NOTIFY changed)
public:
    static constexpr Name BUTTON_ACTION{u"buttonAction"};
    static constexpr Name JOIN{u"join"};
    static constexpr Name REGISTER{u"register"};
    static constexpr Name UNREGISTER{u"unregister"};
    static constexpr Name OFFICIAL_RULES{u"officialRules"};
    static constexpr Name OFFICIAL_RESULTS{u"officialResults"};

    using RowView::RowView;

    /// What the two fee fields of a tournament need, also for none.
    static QVariantMap feesOf(const TournamentPtr& tournament);
    /// Null for none and once it has begun.
    static QString startTimeOf(const TournamentPtr& tournament);

    void setData(const TournamentPtr& tournament);
    const TournamentPtr& tourModel() const { return m_tournament; }
    bool isWaiting() const { return m_isWaiting; }
    /// Also after a change in the tournament itself.
    void setWaiting(bool isWaiting);

    QString tourName() const { return m_tournament ? m_tournament->Name() : QString(); }
    bool isOfficial() const { return m_tournament && m_tournament->RefOfficialTourId() > 0; }
    bool isSitAndGo() const { return m_tournament && !isOfficial() && !m_tournament->MarathonType(); }
    QString startTime() const { return startTimeOf(m_tournament); }
    QString playersText() const;
    QString roundsText() const;
    /// Both are null for a row that offers nothing.
    QString actionType() const;
    QString buttonText() const;
    QString summary() const;
    QVariantMap fees() const { return feesOf(m_tournament); }

    Q_INVOKABLE void tapped();

Q_SIGNALS:
    void changed();

private:
    void update();

    TournamentPtr m_tournament;
    bool m_isWaiting = false;
};

}
