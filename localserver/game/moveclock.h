#pragma once

#include "localserver/play/board.h"

namespace mj::server {

/// The time of one player: for the move at hand, and the bank that he draws on after that.
class MoveClock
{
public:
    /// The seconds that a client shows for what the seat is asked, at a table with that time limit.
    static int secondsFor(const Board& board, int seat, int timeLimit);

    void newDeal() { *this = {}; }
    /// Lets time pass for an awaited seat. It begins anew with each question.
    void run(const Board& board, int seat, int timeLimit, double ms);
    double waitedMs() const { return m_waitedMs; }
    bool isOut() const { return m_waitedMs >= m_limitMs + m_bankMs; }
    /// Takes what was used beyond the limit out of the bank; whether that was anything.
    bool charge();
    /// As a message has it.
    QString bankText() const { return QString("%1|%1").arg(int(m_bankMs / 1000)); }

private:
    int m_question = -1;
    double m_waitedMs = 0;
    double m_limitMs = 0;
    double m_bankMs = 10000;
};

}
