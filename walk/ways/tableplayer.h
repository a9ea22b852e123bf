#pragma once

#include "walk.h"

#include <functional>

namespace mj {
class GameTile;
class QelGameMediator;
class SpaceMobileFlex;
class Touchable;
}

/// The walk's player at a table: he looks at what the table shows and touches its tiles, words and boards
/// with real clicks. Tiles are named by their kind. What doesn't happen ends the walk.
///
///     walk.control("computers=passive&pace=100&seat=e&east=11 12 13&draws=29 25");
///     TablePlayer player(walk);
///     player.join(Enum::GameType::HK);
///     player.start();
///     player.discard(29);
///     player.say("pung");
class TablePlayer
{
public:
    explicit TablePlayer(Walk& walk)
        : m_walk(walk)
    {
    }

    static mj::SpaceMobileFlex& table();
    /// Null while no table is open.
    static mj::QelGameMediator* controller();
    static bool isMyTurn();
    /// The kinds of a hand's concealed tiles as they stand, from the left.
    static QList<int> hand(const QString& side = "s");

    /// From the lobby's home or its list of games into the waiting room of the first table of that game type.
    /// A type for which the edition has no tab is joined without a click.
    void join(int gameType);
    /// Starts the game as soon as the seats are taken.
    void start();
    /// Joins a practice game, which begins by itself when the tips of its rules are read, and waits for the
    /// own turn.
    void practise(int gameType);
    /// Out of a running game, back to the list.
    void leave();

    void await(const QString& what, const std::function<bool()>& holds);
    void awaitTurn();
    /// The same, and lets every claim go that is offered on the way.
    void passUntilMyTurn();
    void awaitWord(const QString& move);
    void awaitResults();

    /// Touches a tile of the own hand once it stands still.
    void tap(int kind);
    /// Touches a tile of a meld, twice for a double tap.
    void tapMelded(const QString& side, int fullId, int times = 1);
    /// Waits for the turn, touches the tile and waits until it has left the hand.
    void discard(int kind);
    /// Drags a tile of the own hand to where another one stands.
    void drag(int kind, int toKind);
    /// Touches a word of the row before the hand as soon as it is offered.
    void say(const QString& move);
    /// Until the end of a game's results offers another one.
    void awaitPlayAgain();
    /// Touches a board of the results.
    void touch(const mj::Touchable& board);

private:
    void chooseTab(int index, int gameType);
    /// Where something is on the window once it has come to rest; `find` gives none while it can't be
    /// touched.
    QPointF restingAt(const QString& what, const std::function<std::optional<QPointF>()>& find);
    QPointF tileAt(int kind);
    QPointF tileAt(const QString& side, const std::function<bool(const mj::GameTile&)>& isIt);
    QPointF areaAt(const QString& what, const std::function<QRectF()>& area);

    Walk& m_walk;
};
