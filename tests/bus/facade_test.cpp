#include "base/scheduler.h"
#include "bus/applicationfacade.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

std::string trail;

class Listener : public Mediator
{
public:
    Listener(const QString& name, QStringList interests, std::function<void(Notification&)> handler = {})
        : Mediator(name)
        , m_interests(std::move(interests))
        , m_handler(std::move(handler))
    {
    }
    ~Listener() override { trail += '~'; }
    QStringList interests() const override { return m_interests; }
    void onNotification(Notification& n) override
    {
        trail += name().toStdString();
        if (m_handler) m_handler(n);
        // Still alive, though dropped inside its own handler.
        trail += name().isEmpty() ? "?" : ".";
    }
    void onDropped() override { trail += '-'; }

private:
    QStringList m_interests;
    std::function<void(Notification&)> m_handler;
};

template <char C>
struct Note : Command {
    void execute(Notification&) override { trail += C; }
};

class FacadeTest : public testing::Test
{
protected:
    ApplicationFacade& facade = ApplicationFacade::getInstance();
    void SetUp() override { trail.clear(); }
    void TearDown() override
    {
        facade.dropAllMediators();
        facade.dropAllProxies();
        facade.dropAllCommands();
    }
    void add(const QString& name, QStringList interests, std::function<void(Notification&)> handler = {})
    {
        facade.addMediator(std::make_shared<Listener>(name, std::move(interests), std::move(handler)));
    }
};

TEST_F(FacadeTest, ServesReceiversInTheOrderOfTheirSubscription)
{
    add("a", {"n"});
    facade.bindCommand<Note<'C'>>("n");
    add("b", {"n"});
    facade.notify("n");
    EXPECT_EQ(trail, "a.Cb.");
    facade.notify("nobody");
    facade.unbindCommand("n");
    trail.clear();
    facade.notify("n");
    EXPECT_EQ(trail, "a.b.");
}

TEST_F(FacadeTest, AnInterestNamedTwiceIsHeardOnce)
{
    add("a", {"n", "m", "n"});
    facade.notify("n");
    EXPECT_EQ(trail, "a.");
}

TEST_F(FacadeTest, NestedDeliveriesFinishFirst)
{
    add("a", {"n"}, [&](Notification&) { facade.notify("inner"); });
    add("b", {"n", "inner"});
    facade.notify("n");
    EXPECT_EQ(trail, "ab..b.");
}

TEST_F(FacadeTest, ReceiversAreFixedWhenTheDeliveryBegins)
{
    add("a", {"n"}, [&](Notification&) {
        if (!facade.hasMediator("late")) add("late", {"n"});
        facade.dropMediator("b");
    });
    add("b", {"n"});
    facade.notify("n");
    EXPECT_EQ(trail, "a-~.");
    trail.clear();
    facade.notify("n");
    EXPECT_EQ(trail, "a.late.");
}

TEST_F(FacadeTest, AMediatorDroppedInItsOwnHandlerFinishesIt)
{
    add("a", {"n"}, [&](Notification&) { facade.dropAllMediators(); });
    add("b", {"n"});
    facade.notify("n");
    // Both hooks run, nobody hears more, and "a" goes only after its handler.
    EXPECT_EQ(trail, "a--~.~");
    facade.notify("n");
    facade.dropAllMediators();
    EXPECT_EQ(trail, "a--~.~");
}

TEST_F(FacadeTest, AMediatorDroppedByItsOwnTimerStaysUntilTheCallReturns)
{
    Scheduler::useManualClock();
    add("a", {});
    Mediator* mediator = facade.getMediator("a").get();
    Scheduler::after(mediator, 1, [&] {
        facade.dropMediator("a");
        trail += mediator->name().toStdString();
    });
    Scheduler::advance(1);
    Scheduler::useRealClock();
    EXPECT_EQ(trail, "-a~");
}

TEST_F(FacadeTest, AFailingReceiverDoesNotReachTheSender)
{
    add("a", {"n"}, [](Notification&) { throw std::runtime_error("no"); });
    add("b", {"n"});
    facade.notify("n");
    EXPECT_EQ(trail, "ab.");
}

std::vector<std::function<void()>> waiting;

struct Ask : AsyncCommand {
    ~Ask() override { trail += '~'; }
    void execute(Notification& n) override
    {
        trail += '1';
        n.setBody("answer to " + n.body().toString());
        waiting.push_back([this] { complete(); });
    }
};
struct Answer : AsyncCommand {
    void execute(Notification& n) override
    {
        trail += n.body().toString().toStdString();
        complete();
    }
};
struct AskAndAnswer : CommandSequence {
    AskAndAnswer()
    {
        add<Ask>();
        add<Answer>();
    }
    ~AskAndAnswer() override { trail += '#'; }
};

TEST_F(FacadeTest, ASequenceHandsItsNotificationOnAndEnds)
{
    facade.bindCommand<AskAndAnswer>("n");
    facade.notify("n", "x");
    facade.notify("n", "y");
    EXPECT_EQ(trail, "11");
    waiting[1]();
    EXPECT_EQ(trail, "11answer to y#~");
    waiting[0]();
    EXPECT_EQ(trail, "11answer to y#~answer to x#~");

    // One that never completes goes with the fresh start, and the rest of its sequence never runs.
    trail.clear();
    facade.notify("n", "z");
    AsyncCommand::abandonAll();
    EXPECT_EQ(trail, "1#~");
    waiting.clear();
}

}
