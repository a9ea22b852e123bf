#pragma once

#include <QHash>
#include <QStringList>

namespace mj {

/// What the server lets each hand declare now, in the names and the order of the buttons.
class OfferedMoves
{
public:
    /// The table passes for a player who can do nothing else.
    bool autoPass = false;

    /// Each known move once, with all chows as "chow" and "kong_self" as "kong".
    QStringList getAvailableMoves(const QStringList& names) const;

    void offer(int userId, const QStringList& names) { m_moves[userId] = getAvailableMoves(names); }
    void clear() { m_moves.clear(); }
    QStringList of(int userId) const { return m_moves.value(userId); }
    /// Together with those of the player's second hand, whose id is the negative of his.
    QStringList ofBothHands(int userId) const { return getAvailableMoves(of(userId) + of(-userId)); }

private:
    QHash<int, QStringList> m_moves;
};

}
