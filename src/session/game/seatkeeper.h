#pragma once

#include "base/scheduler.h"
#include "models/game/onlinegamemodel.h"
#include "session/calls.h"

namespace mj {

class GameProxy;

/// The player's seats: where he wants to be, and where else he sits, as the server has told last. Every
/// `Leave` goes by it, so that none throws him out of the table where he wants to be. While a seat elsewhere
/// waits for its game, it looks after it every few seconds and calls him as soon as the game runs.
class SeatKeeper : public QObject
{
public:
    static constexpr double LookMs = 5000;

    explicit SeatKeeper(GameProxy& game)
        : m_game(game)
    {
    }

    /// He is on the way there until his joining is answered. A new seat isn't his yet.
    void goTo(int roomId, int gameId, bool isNew = false);
    /// The table where he waited when he set off, if he hasn't left it since; else 0.
    int waitedAt() const;
    /// He is at that table, or on the way to it.
    bool isWanted(int gameId) const;
    /// He sits there for certain: to come back, he may knock more than once.
    bool has(int gameId) const;

    /// All his tables, from whoever has asked the server for them. Returns them without the waiting rooms
    /// that he is leaving.
    ModelList<OnlineGameModel> learn(const SResult& answer);
    /// He comes to that table or goes from it: there, more is known than here.
    void forget(int gameId);
    /// He has gone, and stays seated.
    void keep(const std::shared_ptr<OnlineGameModel>& table);
    /// He has gone from a waiting room. Another player may just have started the game, and then a `Leave`
    /// would cost him what he wasn't told: he is called.
    void leaveUnlessBegun(int roomId, int gameId);
    /// He was refused there, or not heard, and may have a seat all the same: the next look will tell, and he
    /// is called if its game runs.
    void doubt(int gameId);
    /// Somebody calls him to that table. False when that isn't news: he may have declined.
    bool callOnce(int gameId) { return !std::exchange(m_known[gameId], true); }
    /// He is shown that he has a seat there. He is called all the same when it is time.
    void tell(int gameId) { m_known.insert(gameId, m_known.value(gameId)); }
    /// He had a seat in that game, and has none there any more: he hears of it, unless the game has ended.
    void tellIfPlayedOn(int roomId, int gameId, const QString& name);
    /// A tournament's seat that has waited for him since he signed in, and of which he wasn't told yet: its
    /// call may have come before. Null when there is none.
    std::shared_ptr<OnlineGameModel> forgottenSeat() const;
    /// News were lost, and with them perhaps the only call to a table: the next look makes up for it.
    void missNews();
    /// How often.
    int missedNews() const { return m_missedNews; }
    /// Who doesn't know that he sits there would have a computer play for him, for his chips.
    void giveBack(int roomId, int gameId);
    /// Nobody could say whether a game goes on without him: it is checked again until his tables are known.
    void checkAgain() { m_nextCheck.start(); }
    /// He has sat down, and so waits at no other table any more. A tournament keeps his place.
    void leaveOthers();
    /// He signs out. That goes for a seat to which he is on the way, too.
    void giveUpAll();
    /// He quits: that goes for the seat to which he is on the way, and for those that he has declined, unless
    /// their games have begun since the last look. For no other, as he may sit there on another device. Then
    /// calls `said` once the server has heard of it, at once when there is nothing to say.
    void quit(const QSet<int>& declinedGames, const std::function<void()>& said);
    /// For every `Leave`: it is sent until it is heard, but not again once he wants that table anew.
    SendAttempt untilHeard(int gameId, const SendAttempt& sendLeave);
    /// Nobody has heard that he goes, and he will not say it again.
    void stay(int gameId) { m_left.remove(gameId); }
    /// That of a plain table.
    SendAttempt leaving(int roomId, int gameId);

private:
    static constexpr int AnyTable = 0;

    struct Way {
        int roomId = 0;
        int gameId = 0;
        bool isNew = false;
        /// The table at which he waited.
        int from = 0;
    };
    const OnlineGameModel* find(int gameId) const;
    bool waitsElsewhere() const;
    void watch();
    void look();
    void check();
    void giveUpWay();
    void leaveUnseen();
    void tellIfSaid();
    /// All seats that wait, or those that he has left: a `Leave` may be lost, or overtaken by his joining.
    void giveUpWaiting(bool all = true);
    void call(const std::shared_ptr<OnlineGameModel>& table);

    GameProxy& m_game;
    Way m_way;
    /// Null until the server has told of them.
    ModelList<OnlineGameModel> m_mine;
    /// The tournaments' seats that waited for him when he signed in.
    QSet<int> m_forgotten;
    QSet<int> m_doubted;
    /// The tables of whose seats he knows: whether he was called there since he went there last.
    QHash<int, bool> m_known;
    /// He has gone from there for good. A list may have been made before that.
    QSet<int> m_left;
    /// He wanted to go from there, whatever the server tells of it, and hasn't been there since.
    QSet<int> m_givenUp;
    /// Seats that get their `Leave` once a look has found that their games haven't begun: room by game.
    QHash<int, int> m_toLeave;
    /// Their `Leave` is out.
    QSet<int> m_leaving;
    Scheduler::Id m_next = 0;
    bool m_isLooking = false;
    int m_missedNews = 0;
    std::function<void()> m_said;
    /// The visit for which the other seats are given up with the next look.
    Visit m_settledAt;
    Timer m_nextCheck{this, LookMs, [this] { check(); }, 1};
};

}
