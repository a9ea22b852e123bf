#pragma once

#include "localserver/play/board.h"
#include "localserver/play/teller.h"

namespace mj::server {

/// The exchange of tiles before an American deal: three passes, three more if all agree, and a last one
/// across of as many tiles as both partners want. Its steps are states of the board.
class Charleston
{
public:
    static constexpr int PassSize = 3;
    static bool isQuestion(int state);
    static bool allowsBlindTiles(int state);
    /// The answer to either question: how many tiles, and for the first one 3 for yes and 0 for no.
    static Move answer(int count);

    Charleston(Board& board, const Teller& tell)
        : m_board(board)
        , m_tell(tell)
    {
    }

    void begin();
    /// One tile of a pass, or an answer. Throws a Refusal.
    void move(int seat, const Move& move);
    bool isOver() const { return m_isOver; }
    /// How many tiles he has to pass in this step.
    int countFor(int seat) const;

private:
    void enter(int state);
    void goOn();
    void takeAnswer(int seat, const Move& move);
    void takeTile(int seat, Tile t);
    void putForward(int seat, const TileList& tiles);
    void exchange();
    void hand(int giver, int receiver, QList<TileList>& blindTiles);

    Board& m_board;
    const Teller& m_tell;
    /// By seat; -1 until he has answered.
    QList<int> m_answers;
    bool m_isOver = false;
};

}
