#pragma once

#include "localserver/play/charleston.h"
#include "localserver/play/jokers.h"
#include "localserver/play/outcome.h"

#include <QMap>

namespace mj::server {

/// One deal, from the tiles to the points: judges each move, changes the board and tells the table. It knows
/// no time and no computers, and goes on until it has to wait for somebody.
class Play
{
public:
    /// The move for a call of its own: its tile is how many flowers to replace before the first turn.
    static constexpr Name ReplaceFlowers{u"replace_flowers"};

    Play(Board board, Teller tell);
    Q_DISABLE_COPY_MOVE(Play)

    const Board& board() const { return m_board; }
    const Teller& teller() const { return m_tell; }
    const Charleston& charleston() const { return m_charleston; }
    /// There once the deal is over.
    const std::optional<Outcome>& outcome() const { return m_outcome; }

    void deal();
    /// Throws a Refusal, and then nothing has changed. Turn 0 is the current one.
    void move(int seat, const Move& move, int turn = 0);
    /// Does the least for somebody whose time is up.
    void timeOut(int seat);
    /// That least: a discard of the drawn tile, a pass, a no.
    Move idleMove(int seat) const;
    void setAutoPass(int seat, int mode) { m_board.hands[seat].autoPass = mode; }

private:
    // Turns
    void moveOnTurn(const Move& move);
    void countTurn();
    void passTurn();
    void draw(bool isReplacement);
    void replace();
    void askMover();
    void ask(int seat, const QStringList& offers);
    void discard(Tile name);
    void makeKong(int kind);
    void finishKong();
    void setAside(qsizetype index);
    void declareRiichi();
    void lock(int seat, const TileList& tiles);
    void unlock(int seat);

    // The beginning
    void replaceDealtFlowers(int seat);
    void askForFlowers(int firstSeat);
    void replaceFlowers(int count);
    void layFlower(qsizetype index);
    void beginTurns();

    // Claims
    void putInSlot(qsizetype index, Board::SlotUse use);
    void openWindow();
    void answer(int seat, const Move& move);
    void settle();
    void closeWindow();
    void leaveSlot();
    void dropSlotTile();
    void meld(int seat, const QString& claim);
    void promote();

    // The end
    void declareWin(const QList<int>& seats);
    void abandon(const Outcome& outcome);
    void callDead(int caller, int target);
    void end(const Outcome& outcome);
    void showHands();
    void tellPoints() const;

    Hand& mover() { return m_board.hands[m_board.mover]; }

    Board m_board;
    Teller m_tell;
    Charleston m_charleston{m_board, m_tell};
    Jokers m_jokers{m_board, m_tell};
    /// The claims of the open window, by seat.
    QMap<int, QString> m_claims;
    std::optional<Outcome> m_outcome;
};

}
