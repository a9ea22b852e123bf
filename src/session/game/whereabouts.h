#pragma once

#include "models/game/onlinegamemodel.h"

namespace mj {

/// Where the player is, and what ties him to the table there. GameProxy notes each coming and going here, the
/// waiting room what the server says about him; everybody else only reads it.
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
    /// The table, if he may have a seat there and its game hasn't begun. The seat stays his until a `Leave`.
    std::shared_ptr<OnlineGameModel> waitingSeat() const;
    /// The table, if he plays there and the game would go on without him. A practice game wouldn't.
    std::shared_ptr<OnlineGameModel> playedGame() const;
    /// He plays or watches a game, and its results haven't opened yet.
    bool isAtGame() const;
    /// The results have opened.
    void seeEnd() { m_hasSeenEnd = true; }
    bool isAt(int gameId) const { return m_table && m_table->gameID() == gameId && m_place != Leaving; }

    void join(const std::shared_ptr<OnlineGameModel>& table);
    void watch(const std::shared_ptr<OnlineGameModel>& table);
    /// He has asked for a seat here. It may become his even if the answer is lost.
    void askForSeat() { m_mayHaveSeat = true; }
    /// The server has said what he is here: one of Enum::GameUserStatus.
    void become(int status);
    /// The state of the table, one of States::Game. Where he may have a seat, a game that has begun never
    /// counts as waiting again: an old answer that says so would have his seat given up.
    int gameState() const { return m_gameState; }
    void followGame(int state);
    /// He has seen the game begin, and needs no snapshot to know how it stands.
    bool hasSeenStart() const { return m_hasSeenStart; }
    void seeStart(bool hasSeen);
    /// He has asked for the game to begin: it may run before he sees it.
    bool isStarting() const { return m_isStarting; }
    void askForStart(bool isAsked) { m_isStarting = isAsked; }
    void leave() { m_place = Leaving; }
    /// He has lost his seat, and an alert has said so. If the table refuses his next poll, he need not hear
    /// it again.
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
    /// Always so after a `Join`; after a `Watch` only once he has asked for a seat.
    bool m_mayHaveSeat = false;
};

}
