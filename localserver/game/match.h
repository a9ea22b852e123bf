#pragma once

#include "localserver/game/deal.h"
#include "localserver/game/moveclock.h"
#include "localserver/game/scoresheet.h"
#include "localserver/play/computer.h"

#include <QRandomGenerator>

namespace mj::server {

class Table;
struct House;

/// A game from its first deal to the accounts. It keeps the time: lets the computers move, ends the moves of
/// people who take too long, and begins the next deal.
class Match : public QObject, public Deal
{
public:
    /// Tells nothing yet. Throws a Refusal for a game type without rules.
    Match(Table& table, House& house);
    /// A game that is to be found running has no time for the dice.
    void begin(bool isFoundRunning);

    void move(User& user, const QString& move, int tile, int turn) override;
    void replaceFlowers(User& user, int count) override;
    void passBy(User& user, int autoPassMode) override;
    QVariantMap apply(User& user, int item) override;
    void takeBreak(const User& user) override;
    std::shared_ptr<GameSnapshotDTO> snapshot(const User& viewer) override;
    std::shared_ptr<DealSnapshotDTO> result(int deal) const override;
    RecordList<GameUserPointsDTO> totalPoints() const override { return m_sheet.totals(board()); }

    /// His client is there.
    void hear(const User& user);
    /// A computer plays his seat from now on.
    void leave(const User& user);
    /// Ends a game that nobody is left to see.
    void drop();
    /// He has a seat and makes its moves himself.
    bool isPlayedBy(const User& user) const;

    const Play& play() const { return *m_play; }
    const Board& board() const { return m_play->board(); }
    const Scoresheet& sheet() const { return m_sheet; }
    /// From 1.
    int dealNumber() const { return m_dealNumber; }
    bool isOver() const { return m_isOver; }
    int secondsBeforeFirstMove() const;

private:
    struct Chair {
        User* user = nullptr;
        bool isPerson = false;
        /// The fourth of an American game of three.
        bool isDummy = false;
        MoveClock clock = {};
        /// Time-outs in a row.
        int misses = 0;
        double silenceMs = 0;
        /// How long the table has waited for him to come back, in this absence.
        double missedMs = 0;
        /// His client has shown the dice, or wants the next deal.
        bool isReady = false;
    };

    Board newBoard();
    void setPlay(Board board);
    void announceDeal();
    void nextDeal();
    void make(int seat, const Move& move, int turn);
    void afterMove();
    void endGame();

    void tick();
    bool isIntroShown() const;
    double thinkingMs() const;
    void attendComputer(int seat);
    void attendPerson(int seat);
    bool waitsForReturn(Chair& chair);
    void countMiss(Chair& chair);

    const Teller& tell() const { return m_play->teller(); }
    Chair& chairAt(int seat) { return m_chairs[m_sheet.chairAt(seat)]; }
    /// Throws a Refusal for anybody who does not play here.
    int seatOf(const User& user) const;
    bool isEverybodyReady() const;
    void forgetReadiness();
    int playSecondsLeft() const;

    Table& m_table;
    House& m_house;
    const Variant& m_variant;
    QRandomGenerator m_chance;
    Scoresheet m_sheet;
    QList<Chair> m_chairs;
    std::unique_ptr<Play> m_play;
    int m_dealNumber = 1;
    bool m_isOver = false;
    bool m_hadBreak = false;

    double m_playedMs = 0;
    /// Since the dice, or since the end of the deal.
    double m_phaseMs = 0;
    /// Since the last client has shown the dice.
    double m_readyMs = 0;
    double m_breakLeftMs = 0;
};

}
