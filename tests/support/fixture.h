#pragma once

#include "support/fakeplatform.h"
#include "support/until.h"

#include <gtest/gtest.h>

/// So that a failed comparison shows the text.
inline void PrintTo(const QString& text, std::ostream* out)
{
    *out << '"' << text.toStdString() << '"';
}

namespace mj {

/// What every fixture is built on: a phone with empty stores, English texts, an empty bus and a clock that
/// stands still until the test moves it. A room with statics of its own puts them back in the destructor of
/// its own fixture.
class Fixture : public testing::Test
{
protected:
    Fixture() { Scheduler::useManualClock(); }
    /// Empties the bus while all that its mediators may point at is still there.
    void TearDown() final;

    /// Moves the clock on at once; the event loop doesn't run.
    static void step(double ms = 0) { Scheduler::advance(ms); }
    /// The same after the event loop has had its turn.
    static void pass(double ms)
    {
        deliverEvents();
        step(ms);
    }

    FakePlatform& device = FakePlatform::install("phone");
};

/// An exception that the client catches and logs fails the test, unless the test has said so beforehand. Then
/// at least one has to come whose "category place: message" contains this text.
void expectCaught(const QString& text);

/// Gives each test, with or without a fixture, a client that remembers nothing, and watches what it catches.
class CleanSlate : public testing::EmptyTestEventListener
{
    void OnTestStart(const testing::TestInfo&) override;
    void OnTestEnd(const testing::TestInfo&) override;
};

}
