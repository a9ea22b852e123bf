/*
 * Tests how notifications get from their sender to mediators and commands, and how long the
 * receivers live. Receivers leave marks in one shared string: a listener writes its name when its
 * handler begins and a dot when it ends, '-' when it is dropped and '~' when it is destroyed.
 * Comparing the whole string therefore checks order and lifetime at once.
 */
#include "base/failure.h"
#include "base/scheduler.h"
#include "bus/applicationfacade.h"
#include "support/fixture.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

// It outlives the fixtures, so marks made while one test is torn down could reach the next;
// SetUp() clears it.
std::string trail;

constexpr Topic<QString> Text{u"n"};

class Listener : public Mediator
{
public:
    Listener(const QString& name, const QStringList& interests,
             const std::function<void(Notification&)>& handler = {})
        : Mediator(name)
    {
        for (const QString& interest : interests)
            onName(interest, [this, handler](Notification& n) {
                trail += this->name().toStdString();
                if (handler) handler(n);
                // Still alive, though dropped inside its own handler.
                trail += this->name().isEmpty() ? "?" : ".";
            });
    }
    ~Listener() override { trail += '~'; }
    void onDropped() override { trail += '-'; }
};

// Leaves its letter in the trail, so Note<'C'> shows as C among the listeners' marks.
template <char C>
struct Note : Command {
    void execute(Notification&) override { trail += C; }
};

class FacadeTest : public Fixture
{
protected:
    ApplicationFacade& facade = ApplicationFacade::getInstance();
    void SetUp() override { trail.clear(); }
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
    Notifier::notifyByName("n");
    EXPECT_EQ(trail, "a.Cb.");
    // Nobody has subscribed to this name; the call has only to return without throwing.
    Notifier::notifyByName("nobody");
    facade.unbindCommand("n");
    trail.clear();
    Notifier::notifyByName("n");
    EXPECT_EQ(trail, "a.b.");
}

// Subscribes to one topic three times, with handlers that take nothing, the body, or the body and
// the type. None may replace another.
struct Reader : Mediator {
    Reader()
        : Mediator("reader")
    {
        on(Text, [] { trail += "nothing "; });
        on(Text, &Reader::read);
        on(Text,
           [](const QString& text, const QString& type) { trail += (text + '/' + type).toStdString(); });
    }
    void read(const QString& text) { trail += text.toStdString() + ' '; }
};

TEST_F(FacadeTest, EachHandlerOfATopicRunsOnceWithWhatItAsksFor)
{
    facade.addMediator(std::make_shared<Reader>());
    Notifier::notify(Text, "body", "type");
    EXPECT_EQ(trail, "nothing body body/type");
}

template <class Body>
constexpr bool canBeSent = requires(Body body) { Notifier::notify(Text, body); };
static_assert(canBeSent<QString> && !canBeSent<int> && !canBeSent<QVariant>);

TEST_F(FacadeTest, AWrongBodySentByNameThrowsWhereItIsRead)
{
    // The number isn't turned into a string: a wrong type throws, and so does an empty body.
    EXPECT_THROW(Notification(Text, 5).body(Text), Failure);
    EXPECT_THROW(Notification(Text, {}).body(Text), Failure);
    EXPECT_EQ(Notification(Text, QString("5")).body(Text), "5");
}

struct Store : Proxy {
    static constexpr Name NAME{u"store"};
    using Proxy::Proxy;
};

TEST_F(FacadeTest, ANeededProxyIsThereOrThrows)
{
    EXPECT_THROW(Notifier::need<Store>(), Failure);
    facade.addProxy(std::make_shared<Proxy>(Store::NAME));
    // The name is found now, but what stands under it is a plain Proxy and not a Store, which must
    // throw as well. Adding the real Store then takes its place.
    EXPECT_THROW(Notifier::need<Store>(), Failure);
    const auto store = std::make_shared<Store>(Store::NAME);
    facade.addProxy(store);
    EXPECT_EQ(Notifier::need<Store>(), store);
}

TEST_F(FacadeTest, NestedDeliveriesFinishFirst)
{
    add("a", {"n"}, [&](Notification&) { Notifier::notifyByName("inner"); });
    add("b", {"n", "inner"});
    Notifier::notifyByName("n");
    // While "a" is still in its handler, "b" hears "inner" from start to end, which gives "ab.";
    // then "a" finishes with its dot, and "b" gets the outer notification.
    EXPECT_EQ(trail, "ab..b.");
}

TEST_F(FacadeTest, ReceiversAreFixedWhenTheDeliveryBegins)
{
    add("a", {"n"}, [&](Notification&) {
        if (!facade.hasMediator("late")) add("late", {"n"});
        facade.dropMediator("b");
    });
    add("b", {"n"});
    Notifier::notifyByName("n");
    // "b" is dropped and destroyed before its turn, so it hears nothing, and "late" came after the
    // delivery had begun. In the second round "late" is served, and dropping "b" again leaves no
    // mark.
    EXPECT_EQ(trail, "a-~.");
    trail.clear();
    Notifier::notifyByName("n");
    EXPECT_EQ(trail, "a.late.");
}

TEST_F(FacadeTest, AMediatorDroppedInItsOwnHandlerFinishesIt)
{
    add("a", {"n"}, [&](Notification&) { facade.dropAllMediators(); });
    add("b", {"n"});
    Notifier::notifyByName("n");
    // Both hooks run, nobody hears more, and "a" goes only after its handler.
    EXPECT_EQ(trail, "a--~.~");
    Notifier::notifyByName("n");
    facade.dropAllMediators();
    EXPECT_EQ(trail, "a--~.~");
}

TEST_F(FacadeTest, AMediatorDroppedByItsOwnTimerStaysUntilTheCallReturns)
{
    add("a", {});
    // A raw pointer, so that the test itself doesn't keep the mediator alive.
    Mediator* mediator = facade.getMediator("a").get();
    Scheduler::after(mediator, 1, [&] {
        facade.dropMediator("a");
        // Reads the name after the drop, which works only while the mediator still exists; its '~'
        // must come after this.
        trail += mediator->name().toStdString();
    });
    Scheduler::advance(1);
    EXPECT_EQ(trail, "-a~");
}

TEST_F(FacadeTest, AFailingReceiverDoesNotReachTheSender)
{
    // The exception is expected to be caught and reported with this text.
    expectCaught("onNotification(): no");
    add("a", {"n"}, [](Notification&) { throw std::runtime_error("no"); });
    add("b", {"n"});
    Notifier::notifyByName("n");
    // "a" throws before its dot is written, and "b" is served all the same.
    EXPECT_EQ(trail, "ab.");
}

// Completions that the Ask commands have put off. Each holds a bare pointer to its command, so it
// may be called only while that command lives.
std::vector<std::function<void()>> waiting;

// Changes the body for the next command and stays open until the test calls its entry in the
// waiting list.
struct Ask : AsyncCommand {
    ~Ask() override { trail += '~'; }
    void execute(Notification& n) override
    {
        trail += '1';
        n.setBody(Text, "answer to " + n.body(Text));
        waiting.push_back([this] { complete(); });
    }
};
struct Answer : AsyncCommand {
    void execute(Notification& n) override
    {
        trail += n.body(Text).toStdString();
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
    Notifier::notify(Text, "x");
    Notifier::notify(Text, "y");
    EXPECT_EQ(trail, "11");
    // The second sequence is finished first. Each answer has its own text, so the two runs don't
    // share a notification, and '#' before '~' shows that the sequence goes before its Ask.
    waiting[1]();
    EXPECT_EQ(trail, "11answer to y#~");
    waiting[0]();
    EXPECT_EQ(trail, "11answer to y#~answer to x#~");

    // One that never completes goes with the fresh start, and the rest of its sequence never runs.
    trail.clear();
    Notifier::notify(Text, "z");
    AsyncCommand::abandonAll();
    EXPECT_EQ(trail, "1#~");
    // The command behind the remaining entry is gone, so the entry is thrown away without being
    // called.
    waiting.clear();
}

}
