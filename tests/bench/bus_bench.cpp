/*
 * Measures how many notifications a second the bus delivers when eleven handlers wait for the same
 * topic. They share one counter, which shows at the end whether each was called each time.
 */
#include "base/failure.h"
#include "bus/applicationfacade.h"

#include <QElapsedTimer>

#include <cstdio>

using namespace mj;

namespace {

constexpr Topic<int> Counted{u"Bench.Notification"};
constexpr Topic<> Other{u"Bench.Other"};

int received = 0;

struct Count : Command {
    void execute(Notification&) override { ++received; }
};

class Interested : public Mediator
{
public:
    explicit Interested(const QString& name)
        : Mediator(name)
    {
        on(Counted, [](int) { ++received; });
        // Nothing is sent on this topic; a stray delivery would spoil the count.
        on(Other, [] { ++received; });
    }
};

}

// One command and ten mediators are interested.
void benchBus()
{
    auto& facade = ApplicationFacade::getInstance();
    facade.bindCommand<Count>(Counted);
    for (int i = 0; i < 10; ++i)
        facade.addMediator(std::make_shared<Interested>("Bench" + QString::number(i)));
    constexpr int Rounds = 200000;
    QElapsedTimer timer;
    timer.start();
    for (int i = 0; i < Rounds; ++i)
        Notifier::notify(Counted, i);
    // Read before the handlers are dropped, so that the cleanup isn't timed.
    const double seconds = double(timer.nsecsElapsed()) / 1e9;
    facade.dropAllMediators();
    facade.dropAllCommands();
    // 200000 rounds make 2200000 calls. The counter isn't reset, so this holds once per process.
    if (received != Rounds * 11) throw Failure("notifications are lost");
    std::printf("notifications_per_second %.0f 1/s\n", Rounds / seconds);
}
