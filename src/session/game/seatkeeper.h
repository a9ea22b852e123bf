#pragma once

#include "base/scheduler.h"
#include "models/game/onlinegamemodel.h"
#include "session/calls.h"

#include <map>

namespace mj {

class GameProxy;

/// The player's seats: where he wants to be, and where else he sits. Every `Leave` goes by it, so that none
/// throws him out of the table where he wants to be.
///
/// While a game elsewhere is about to begin with him, it asks the server for all his tables every few
/// seconds. That is a look. As soon as the game runs, a popup calls him there.
class SeatKeeper : public QObject
{
public:
    static constexpr double LookMs = 5000;

    explicit SeatKeeper(GameProxy& game)
        : m_game(game)
    {
    }

    /// The player is on the way to that table until his joining is answered. A new seat isn't his yet.
    /// A second attempt names the table where he waited at the first: its game may have begun since.
    void goTo(int roomId, int gameId, bool isNew = false, int from = 0);
    /// The table where he waited when he set off, if he hasn't left it since; else 0.
    int waitedAt() const;
    /// He is at that table, or on the way to it.
    bool isWanted(int gameId) const;
    /// He sits there for certain, so his joining may go out more than once.
    bool has(int gameId) const;

    /// Takes in the list of all his tables, whoever has asked for it. Returns them without the waiting rooms
    /// that he is leaving.
    ModelList<OnlineGameModel> learn(const SResult& answer);
    /// He comes to that table or goes from it, and the last list says nothing about his seat there any more.
    void forget(int gameId);
    /// He has gone from that table and keeps his seat.
    void keep(const std::shared_ptr<OnlineGameModel>& table);
    /// He has gone from a waiting room, or doesn't know whether he got there. Another player may just have
    /// started its game, and a `Leave` would cost him the fee: a look finds out first, and he is called if
    /// the game runs.
    void leaveUnlessBegun(int roomId, int gameId);
    /// He may have a seat there without knowing it. If the next look finds its game running, he is called.
    void doubt(int gameId);
    /// A tournament calls him to its table. False when that comes after the client's own call and says the
    /// same.
    bool callOnce(int gameId);
    /// The lobby has offered him the way to his seat there. He is called all the same when the game begins.
    void markOffered(int gameId);
    /// He has no seat in that game any more. Unless it has ended, he is told that a computer plays on for
    /// him.
    void tellIfPlayedOn(int roomId, int gameId, const QString& name);
    /// A tournament's seat that he had already when he signed in and that nobody has offered him since: the
    /// tournament may have called him before. Null when there is none.
    std::shared_ptr<OnlineGameModel> forgottenSeat() const;
    /// A poll was lost, and with it perhaps a tournament's only call: the next look makes up for it.
    void missNews();
    /// How many polls were lost.
    int missedNews() const { return m_missedNews; }
    /// Leaves a table where he may have been given a seat without knowing it. A computer would play there for
    /// him, for his chips.
    void giveBack(int roomId, int gameId);
    /// The lobby couldn't find out whether a game goes on without him: it is asked to try again until
    /// somebody has got the list of his tables.
    void checkAgain() { m_nextCheck.start(); }
    /// He has sat down, and gives up the seats where he waits elsewhere, but for those in tournaments.
    void leaveOthers();
    /// He signs out: that goes for a seat to which he is on the way, too.
    void giveUpAll();
    /// The client ends. He gives up the seat to which he is on the way, and those whose offers he has
    /// declined, if their games haven't begun. Any other seat may be his on another device. Calls `said` once
    /// the server has heard of it, at once when there is nothing to say.
    void quit(const QSet<int>& declinedGames, const std::function<void()>& said);
    /// Goes around every `Leave`, which isn't sent again once he wants to be at that table.
    SendAttempt untilHeard(int gameId, const SendAttempt& sendLeave);
    /// The server hasn't taken his `Leave`, and none will follow.
    void stay(int gameId);
    /// The `Leave` of a plain table.
    SendAttempt leaving(int roomId, int gameId);

private:
    /// A table where the player has a seat, had one or may have one. The order of `Notice` and `Plan`
    /// matters: their values are compared by it.
    struct Seat {
        enum Notice {
            None,        ///< a tournament has still to call him there
            BeforeLogin, ///< it may have done so before he signed in
            Known,       ///< he knows that he sits there
            Called,      ///< he was called to the game, and may have declined
            Doubtful     ///< he may sit there without knowing it
        };
        enum Plan {
            Stays,
            Resigned,  ///< he wanted to go, and isn't told when the seat is lost
            WantsToGo, ///< he goes if a look finds that the game hasn't begun
            IsLeaving, ///< his `Leave` is out
            HasLeft    ///< if a later look finds that he still waits there, a `Leave` follows
        };
        bool isWaiting() const;

        int roomId = 0;
        /// As the server has listed it last; null when it isn't among his tables.
        std::shared_ptr<OnlineGameModel> table = {};
        Notice notice = None;
        /// The client has called him there by itself, and the tournament's own call may still come.
        bool isForestalled = false;
        Plan plan = Stays;
        /// The last look that went out before the plan: it knows nothing of what came after.
        int lookBefore = 0;
    };
    struct Way {
        int roomId = 0;
        int gameId = 0;
        bool isNew = false;
        /// The table at which he waited.
        int from = 0;
    };
    void plan(int gameId, Seat::Plan plan);
    bool anyPlans(Seat::Plan plan) const;
    bool waitsElsewhere() const;
    void watch();
    void look();
    void check();
    void giveUpWay();
    void leaveAsWished(int look);
    void giveUpWaiting(int look, bool all);
    void tellIfSaid();
    void call(const std::shared_ptr<OnlineGameModel>& table);

    GameProxy& m_game;
    /// By game id.
    std::map<int, Seat> m_seats;
    Way m_way;
    /// The server has listed his tables in this session.
    bool m_isListed = false;
    bool m_mayMissCall = false;
    int m_missedNews = 0;
    Scheduler::Id m_next = 0;
    int m_looks = 0;
    bool m_isLooking = false;
    std::function<void()> m_said;
    /// The visit for which the other seats are given up with the next look.
    Visit m_settledAt;
    Timer m_nextCheck{this, LookMs, [this] { check(); }, 1};
};

}
