/*
 * Sends requests through a transport and keeps them back while the line is down. send() wraps each
 * request in an errand, leave() queues it or lets it go, and learn() decides from the outcome
 * whether to finish, queue or repeat it. hold() starts an outage with a timer, on which tryAgain()
 * probes the line and gives up errands whose patience has ended. A successful probe only releases
 * the queue; the outage lasts until stands() ends it.
 */
#include "remote/line.h"

#include "base/scheduler.h"
#include "bus/notifier.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

void Line::send(const QByteArray& request, const Delivery& delivery, Done done)
{
    leave(std::make_shared<Errand>(Errand{request, delivery, std::move(done)}));
}

void Line::leave(const ErrandPtr& errand)
{
    // No poll waits longer, connecting included: the device has slept meanwhile, which tells nothing of the
    // line.
    constexpr double LongestMs = 45000;
    if (m_isHolding) return m_waiting.append(errand);
    ++m_underWay;
    Delivery delivery = errand->delivery;
    // With a deadline of 10000 and a last measured wait of 12000, both limits become 20000. Only
    // the copy changes, so an errand that leaves again isn't doubled twice.
    if (delivery.lane == Delivery::Play && delivery.deadlineMs < m_pollMs && m_pollMs < LongestMs)
        delivery.deadlineMs = delivery.silenceMs = 2 * delivery.deadlineMs;
    m_transport->send(errand->request, delivery,
                      [self = QPointer(this), errand, leftAt = Scheduler::now()](const Outcome& outcome) {
                          // The sender still gets its outcome when the Line is gone.
                          if (!self) return errand->done(outcome);
                          const bool isInTime = outcome.line == Outcome::Stands && !outcome.isLate;
                          if (isInTime && errand->delivery.isHeardLate)
                              self->m_pollMs = Scheduler::now() - leftAt;
                          self->learn(errand, outcome);
                      });
}

void Line::learn(const ErrandPtr& errand, const Outcome& outcome)
{
    // The request was counted out of m_underWay when it was given up, so a late answer must not
    // lower the count again.
    if (outcome.isLate) {
        stands();
        return errand->done(outcome);
    }
    --m_underWay;
    // Nothing is reported yet: the errand waits, whatever its lane, until it leaves again or its
    // patience ends.
    if (outcome.line == Outcome::Gone) {
        hold(outcome.fault);
        return m_waiting.append(errand);
    }
    if (outcome.line == Outcome::Stands) {
        stands();
        return errand->done(outcome);
    }
    const Delivery::Lane lane = errand->delivery.lane;
    const bool isToRepeat = lane == Delivery::Reads && outcome.line == Outcome::Broken && !errand->isRepeated;
    if (isToRepeat || lane == Delivery::Play) {
        // The next attempt is not to be lost as well: it waits for a way, and takes no kept connection.
        hold(outcome.fault);
        if (isToRepeat) {
            Errand again{errand->request, errand->delivery, errand->done, true};
            again.delivery.lane = Delivery::Own;
            m_waiting.append(std::make_shared<Errand>(again));
        }
        lookForAWay();
    }
    // This comes after hold(), so a request sent from within done() queues up while the line is
    // held.
    if (!isToRepeat) errand->done(outcome);
}

void Line::hold(const QString& fault)
{
    m_isHolding = true;
    m_fault = fault;
    // m_goneFor holds a value, even 0, during an outage. A further failure renews the fault but
    // starts no second timer.
    if (m_goneFor) return;
    m_goneFor = 0;
    Scheduler::every(this, TryMs, [this] { tryAgain(); });
}

void Line::release()
{
    m_isHolding = false;
    // The queue is emptied first, since leave() may append to it again.
    for (const ErrandPtr& errand : std::exchange(m_waiting, {}))
        leave(errand);
}

void Line::lookForAWay()
{
    // The answer may come after the Line is gone or the queue was already released.
    m_transport->probe([self = QPointer(this)] {
        if (self && self->m_isHolding) self->release();
    });
}

void Line::tryAgain()
{
    const double goneFor = *m_goneFor += TryMs;
    QList<ErrandPtr> givenUp;
    m_waiting.removeIf([&](const ErrandPtr& errand) {
        const bool isOver = goneFor >= errand->delivery.patienceMs;
        if (isOver) givenUp.append(errand);
        return isOver;
    });
    // Nobody waits for the line: the next request will find out how it is.
    if (m_waiting.isEmpty() && givenUp.isEmpty() && m_underWay == 0) return stands();
    if (goneFor >= WorthTellingMs) tell(true);
    if (m_isHolding) lookForAWay();
    // These calls come last because done() may send anew and change the queue. A repeated errand
    // reports Broken, as its first attempt may have reached the server.
    for (const ErrandPtr& errand : givenUp)
        errand->done({{}, m_fault, errand->isRepeated ? Outcome::Broken : Outcome::Gone});
}

void Line::stands()
{
    if (!m_goneFor) return;
    m_goneFor = {};
    Scheduler::cancelAll(this);
    tell(false);
    // Releasing comes last: if an errand fails at once, hold() must be able to start a fresh timer
    // that isn't cancelled here.
    release();
}

void Line::tell(bool isLost)
{
    // Only changes are announced, so an outage shorter than WorthTellingMs passes in silence.
    if (isLost == m_isToldLost) return;
    m_isToldLost = isLost;
    Notifier::notify(NotifConst::SYSTEM::LINE_LOST, isLost);
}

}
