#pragma once

#include "localserver/game/match.h"

class QRandomGenerator;

namespace mj {

class GameTile;
class QelGameMediator;

/// A player at the client. He knows from the server what is allowed, and makes his moves as people do: by the
/// tiles, the words on the table and the dialogs.
class Fingers
{
public:
    Fingers(QelGameMediator& controller, const server::Play& play, int seat, QRandomGenerator& chance)
        : m_controller(controller)
        , m_play(play)
        , m_board(play.board())
        , m_hand(m_board.hands[seat])
        , m_seat(seat)
        , m_chance(chance)
    {
    }

    /// What is wrong with what the client asks of him, going by what the server does; empty when nothing is.
    QString promptFault() const;
    /// Whether somebody else seems to be to move than is, or he lacks the clock that he should see.
    QString turnFault(bool seesClock) const;
    /// Mostly what a computer would do, else anything that is on offer. For a prompt without fault.
    void move();
    /// Taps one of his tiles and some word, whatever is asked.
    void fumble();

private:
    QStringList expectedWords() const;
    server::Move choose() const;
    void make(const server::Move& move);
    void say(const QString& word);
    void touch(GameTile* tile);
    void touchHeld(int fullId);
    void discard(int fullId);
    void passInCharleston();
    /// Null while it is closed.
    template <class Dialog>
    Dialog* open() const;
    template <class Dialog>
    Dialog& need() const;

    QelGameMediator& m_controller;
    const server::Play& m_play;
    const server::Board& m_board;
    const server::Hand& m_hand;
    int m_seat;
    QRandomGenerator& m_chance;
};

}
