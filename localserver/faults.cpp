/*
 * Queues faults by call name and hands them out one at a time, in the order in which they were
 * ordered. A call with nothing waiting gets no fault.
 */
#include "localserver/faults.h"

#include "localserver/refusal.h"

#include <algorithm>

namespace mj::server {

/// More than any test waits for.
static constexpr int MostTimes = 1000;

void Faults::order(const QString& call, const QString& kind, int times, int value)
{
    static const QHash<QString, Fault> kinds{{"delay", {Fault::Delay, 1000}},
                                             {"drop", {Fault::Drop}},
                                             {"error", {Fault::Error, Refusal::Unknown}},
                                             {"garbage", {Fault::Garbage}}};
    if (!kinds.contains(kind)) throw Failure("no fault is called " + kind);
    Fault fault = kinds[kind];
    // Zero stands for "not given", so the default of the kind remains.
    if (value) fault.value = value;
    // Repeats go behind faults already waiting for this call; zero or negative times add none.
    m_ordered[call].append(QList<Fault>(std::clamp(times, 0, MostTimes), fault));
}

std::optional<Fault> Faults::next(const QString& call)
{
    const auto waiting = m_ordered.find(call);
    // The list stays in the hash when it is used up, hence the second test.
    if (waiting == m_ordered.end() || waiting->isEmpty()) return {};
    return waiting->takeFirst();
}

}
