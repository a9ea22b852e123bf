#pragma once

#include "lobby/tournaments/jointournamentsimple.h"

namespace mj {

/// The same for an official tournament, each of whose rounds is a tournament of its own: an entry is {RoomId,
/// TourId, label, Round}.
class JoinTournamentOfficial : public mj::JoinTournamentSimple
{
    Q_OBJECT
    QML_ELEMENT
public:
    explicit JoinTournamentOfficial(View* parent = nullptr);

    /// Selects the current round, or else the first.
    void setRoundsList(const QList<TournamentPtr>& rounds);

    QString kindText() const override;
    QString helpText() const override;
    QString notes() const override;
    /// Both are anchors. The seats are there once the current round was seen before its start.
    QString tourSchedule() const;
    const QString& tourSeatsLink() const { return m_tourSeatsLink; }
    bool seatsBoxVisible() const { return !m_tourSeatsLink.isEmpty(); }

protected:
    void updateRounds() override {}
    QString screenState() const override;

private:
    QString m_tourSeatsLink;
    bool m_hasRounds = false;
};

}
