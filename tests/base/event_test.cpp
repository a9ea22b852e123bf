/*
 * Checks how events travel from a child to its parent and what listeners may do on the way. Each
 * listener adds a letter to a log, so the final string shows who was called and in what order.
 * Several tests change the list of listeners, or delete objects, in the middle of a delivery,
 * which the dispatcher has to survive.
 */
#include "base/dataevent.h"
#include "base/eventdispatcher.h"
#include "support/fixture.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

class Node : public EventDispatcher
{
public:
    explicit Node(Node* parent = nullptr)
        : EventDispatcher(parent)
    {
    }

protected:
    // The cast holds because the nodes in these tests have another Node as parent or none. For the
    // root it yields null, which ends the rise.
    EventDispatcher* eventParent() const override { return static_cast<Node*>(parent()); }
};

class EventTest : public Fixture
{
protected:
    Node root;
    Node* child = new Node(&root);
    std::string log;
    EventDispatcher::Handler note(char c)
    {
        return [this, c](Event&) { log += c; };
    }
};

TEST_F(EventTest, BubblesByPriorityUntilItIsStopped)
{
    // The higher priority goes first although it was added later, and the parent follows after the
    // child: b, a, r. Without the flag true the event stays with the child.
    child->listen("x", nullptr, note('a'));
    child->listen("x", nullptr, note('b'), 5);
    root.listen("x", nullptr, note('r'));
    child->dispatch(Event("x", true));
    EXPECT_EQ(log, "bar");

    log.clear();
    child->dispatch(Event("x"));
    EXPECT_EQ(log, "ba");

    log.clear();
    // Stopping the rise spares the other listeners of the same node, so b and a still run and r
    // does not.
    child->listen("x", nullptr, [&](Event& e) { e.stopPropagation(); }, 9);
    child->dispatch(Event("x", true));
    EXPECT_EQ(log, "ba");

    log.clear();
    // This one has the same priority as the listener before it, but still comes ahead of b and a,
    // which it silences.
    child->listen("x", nullptr, [&](Event& e) { e.stopImmediatePropagation(); }, 9);
    child->dispatch(Event("x", true));
    EXPECT_EQ(log, "");
}

TEST_F(EventTest, ListenersComeAndGoDuringADelivery)
{
    QObject other;
    EventDispatcher::ListenerId later = 0;
    // A listener removed during a delivery is not called any more, and one added has to wait for
    // the next event. The second event therefore logs one n, though it adds another.
    child->listen("x", nullptr, [&](Event&) {
        child->unlisten(later);
        child->listen("x", nullptr, note('n'));
    });
    later = child->listen("x", &other, note('l'));
    child->dispatch(Event("x"));
    EXPECT_EQ(log, "");
    child->dispatch(Event("x"));
    EXPECT_EQ(log, "n");
}

TEST_F(EventTest, TheSenderMayVanishOnTheWay)
{
    // The handler deletes the very node that stores it. The second listener of that node is
    // skipped, but the parent still hears the event, with a null target.
    child->listen("x", &root, [&](Event&) { delete std::exchange(child, nullptr); });
    child->listen("x", &root, note('l'));
    root.listen("x", nullptr, [&](Event& event) { log += event.target() ? '?' : 'r'; });
    child->dispatch(Event("x", true));
    EXPECT_EQ(log, "r");
}

// What a handler holds may stop listening, too, when it goes.
TEST_F(EventTest, AListenerMayEndOthersOnItsWayOut)
{
    struct Holder : QObject {
        explicit Holder(Node& node)
            : node(node)
        {
        }
        ~Holder() override { node.unlisten(this); }
        Node& node;
    };
    QObject owner;
    for (int i = 0; i < 8; ++i) {
        const auto holder = std::make_shared<Holder>(root);
        root.listen("x", holder.get(), note('h'));
        // After each round this handler alone keeps the holder alive. Removing it destroys the
        // holder, whose destructor calls unlisten() again while the first call is still at work.
        // Listeners h must vanish and the eight others stay.
        root.listen("x", &owner, [holder](Event&) {});
        root.listen("x", nullptr, note(char('a' + i)));
    }
    root.unlisten(&owner);
    root.dispatch(Event("x"));
    EXPECT_EQ(log, "abcdefgh");
}

TEST_F(EventTest, AListenerEndsWithItsOwner)
{
    expectCaught("event handler: no");
    {
        QObject owner;
        root.listen("x", &owner, note('o'));
        EXPECT_TRUE(root.hasListener("x"));
    }
    // The listener is gone as soon as its owner dies, without an event having to pass first.
    EXPECT_FALSE(root.hasListener("x"));
    root.listen("x", nullptr, [](Event&) { throw std::runtime_error("no"); });
    root.listen("x", nullptr, note('a'));
    root.dispatch(Event("x"));
    EXPECT_EQ(log, "a");
}

}

TEST(DataEvent, ItsCopyKeepsTheChoiceAndRisesLikeIt)
{
    Node parent;
    Node child(&parent);
    QVariant heard;
    parent.listen<utils::EventExt>(utils::EventExt::CLICK, &parent,
                                   [&](utils::EventExt& event) { heard = event.data(); });
    // The parent hears the copy only if the flag for rising was copied along with the data.
    child.dispatch(*utils::EventExt(utils::EventExt::CLICK, "yes", true).clone());
    EXPECT_EQ(heard, "yes");
}
