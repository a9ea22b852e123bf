/*
 * Presents one table's record to the skin as a row and sends the record up when the row is tapped.
 * The getters read the record directly and give empty or zero values without one, and a single
 * signal announces them all after setData.
 */
#pragma once

#include "controls/frame/rowview.h"
#include "remote/records/tournamentgamedto.h"

namespace mj {

using TourGamePtr = std::shared_ptr<TournamentGameDTO>;

/// One table of a tournament's round. A tap raises TABLE_SELECTED with its record.
class TourGameDataRenderer : public mj::RowView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString gameName READ gameName NOTIFY changed)
    Q_PROPERTY(int gameState READ gameState NOTIFY changed)
    Q_PROPERTY(int playersCount READ playersCount NOTIFY changed)
    Q_PROPERTY(bool isMyGame READ isMyGame NOTIFY changed)
public:
    static constexpr Name TABLE_SELECTED{u"tableSelected"};

    using RowView::RowView;

    void setData(const TourGamePtr& game)
    {
        m_game = game;
        // The subject is the game's id as text, say "812", and the screen's awaitedTable has the
        // same form. It is set before the signal, so that listeners find the two in agreement.
        setSubject(game ? QString::number(game->GameId) : QString());
        Q_EMIT changed();
    }
    QString gameName() const { return m_game ? m_game->GameName : QString(); }
    int gameState() const { return m_game ? m_game->GameStateId : 0; }
    /// The skin draws a sign for each.
    int playersCount() const { return m_game ? std::clamp(m_game->PlayersCount, 0, 4) : 0; }
    bool isMyGame() const { return m_game && m_game->IsMyGame; }

    // Hands over the shared record itself, which thus outlives a later setData on this row. A row
    // without data sends a null one.
    Q_INVOKABLE void tapped() { actUp(TABLE_SELECTED, QVariant::fromValue(m_game)); }

Q_SIGNALS:
    void changed();

private:
    TourGamePtr m_game;
};

}
