#pragma once

#include "controls/frame/mapplication.h"
#include "play/controller/qelgamemediator.h"
#include "support/fakeserver.h"
#include "tapes/tape.h"

#include <QRandomGenerator>

namespace mj {

/// Plays a tape through the client's own poll, controller, screen and table, on the stepped clock. The seed
/// says where the stream is cut into polls.
class TapePlayer
{
public:
    TapePlayer(Tape tape, quint32 seed);
    ~TapePlayer();

    /// What went wrong, each as "line: what".
    QStringList play();

private:
    void answerCalls();
    void sitDown();
    QVariant answerPoll(int lastId);
    /// Hands over the messages before that item and lets the queue run dry; false when it never does.
    bool playUpTo(qsizetype item);
    void check(const Tape::Item& expectation);
    QList<int> shown(const Tape::Item& expectation) const;
    void fail(int line, const QString& what);

    const Tape m_tape;
    QRandomGenerator m_cuts;
    MApplication m_application;
    FakeServer m_server;
    const std::shared_ptr<GameProxy> m_game = std::make_shared<GameProxy>();
    std::shared_ptr<QelGameMediator> m_controller;
    /// The server has the messages up to this line; a message's id is its line.
    int m_lastLine = 0;
    QStringList m_failures;
};

}
