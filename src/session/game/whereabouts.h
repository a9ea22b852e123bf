#pragma once

#include "models/game/onlinegamemodel.h"

namespace mj {

/// Where the player is, and what he owes the table there. GameProxy tells it of each coming and going, the
/// waiting room of what the server says about him; everybody else only asks.
class Whereabouts
{
public:
    enum Place {
        Away,
        OnTheWay, ///< he has joined, and may have a seat already
        Waiting,  ///< without a seat
        Seated,   ///< before the game
        Playing,
        Watching,
        Leaving
    };

    Place place() const { return m_place; }
    /// One of Enum::GameUserStatus; -1 until the server has said what he is at this table.
    int status() const { return m_status; }
    bool hasSeat() const;
    /// The table that keeps his seat for a game to come, also when he goes, until it gets a `Leave`. Null at
    /// all others, and at a running game.
    std::shared_ptr<OnlineGameModel> waitingSeat() const;
    /// The game that goes on without him when he goes, until a computer has his seat. Null for a practice
    /// game, which waits.
    std::shared_ptr<OnlineGameModel> playedGame() const;
    /// A game runs before him, or its results have still to open.
    bool isAtGame() const;
    void seeEnd() { m_hasSeenEnd = true; }
    bool isAt(int gameId) const { return m_table && m_table->gameID() == gameId && m_place != Leaving; }

    void join(const std::shared_ptr<OnlineGameModel>& table);
    void watch(const std::shared_ptr<OnlineGameModel>& table);
    /// He may be given a seat from now on, even if no answer ever says so.
    void askForSeat() { m_mayHaveSeat = true; }
    /// The server has said what he is.
    void become(int status);
    /// The state of the table, one of States::Game. Where he may have a seat, a game that has begun doesn't
    /// go back to before it: nothing that is told later may have him give it up.
    int gameState() const { return m_gameState; }
    void followGame(int state);
    /// He has seen the game begin, and needs no snapshot to know how it stands.
    bool hasSeenStart() const { return m_hasSeenStart; }
    void seeStart(bool hasSeen);
    /// He has asked for the game to begin: it may run before he sees it.
    bool isStarting() const { return m_isStarting; }
    void askForStart(bool isAsked) { m_isStarting = isAsked; }
    void leave() { m_place = Leaving; }
    /// The table has sent him away, and he has been told. It may refuse him from now on.
    void dismiss() { m_isDismissed = true; }
    bool isDismissed() const { return m_isDismissed; }
    void goAway() { *this = {}; }

private:
    bool isRunning() const;
    void settle();

    std::shared_ptr<OnlineGameModel> m_table;
    Place m_place = Away;
    int m_status = -1;
    int m_gameState = 0;
    bool m_isStarting = false;
    bool m_hasSeenStart = false;
    bool m_hasSeenEnd = false;
    bool m_isDismissed = false;
    /// `Join` may seat whomever it lets in; who has come by `Watch` has to ask.
    bool m_mayHaveSeat = false;
};

}
