/*
 * Checks what becomes of a proxy's calls when they are answered, refused, lost or overtaken by
 * leaving the table. A small proxy sends the same game call with different outcomes, the fake
 * server decides how it ends, and `step()` lets the answers in. The tests then read which
 * callbacks ran, whether a wish is still out and which notifications were heard.
 */
#include "remote/services/gameservice.h"
#include "session/atserver.h"

using namespace mj;

namespace {

/// A proxy with one call that changes something.
class Buyer : public BaseProxy
{
public:
    Buyer()
        : BaseProxy("buyer")
    {
    }

    CallOutcome outcome()
    {
        // The callbacks write into this object, so it has to outlive its calls.
        return {.site = CallSite::of("buyer", "buy"),
                .valid = [this](const SResult&) { done << "good"; },
                .failed = [this](const CallFailure&) { done << "bad"; }};
    }
    Wish wish(const QString& key, const std::optional<Visit>& visit = {})
    {
        return m_wishes.make(key, visit);
    }
    void buy(const Wish& wish)
    {
        auto out = outcome();
        out.wish = wish;
        GameService(heardBy(this, out)).start("key", 7, 5);
    }
    // Unlike `buy`, this may send more than once for one outcome. The attempt's number goes along
    // with each sending, and the wish is held across them.
    void buyForSure(const Wish& wish)
    {
        auto out = outcome();
        out.wish = wish;
        sendRepeatedly(this, out, [](const Responder& heard, int attempt) {
            GameService(heard, std::make_shared<SendLVO>(attempt)).start("key", 7, 5);
        });
    }

    QStringList done;
};

class Calls : public AtServer
{
protected:
    const std::shared_ptr<Buyer> buyer = std::make_shared<Buyer>();
    Heard heard{{NotifConst::MODEL::WISHES_CHANGED}};
};

}

TEST_F(Calls, AWishIsOutUntilTheLastOfItsCallsIsAnswered)
{
    EXPECT_FALSE(buyer->isOut("tea"));
    {
        // The block ends this copy of the wish, so that afterwards only the two calls keep it out.
        const Wish tea = buyer->wish("tea");
        buyer->buy(tea);
        buyer->buyForSure(tea);
    }
    EXPECT_TRUE(buyer->isOut("tea"));
    // A wish that is out can't be made a second time and comes back as false, while another key is
    // free.
    EXPECT_FALSE(buyer->wish("tea"));
    EXPECT_TRUE(buyer->wish("milk"));
    heard.take();

    // The one is lost, and the other is sent again: the wish lives on.
    server.breakOff("Game.Start", 2);
    bool wasOut = false;
    server.on("Game.Start", [&](const QVariantList&) {
        wasOut = buyer->isOut("tea");
        return FakeServer::result(QVariant());
    });
    step();
    // `buy` sends once and is lost, `buyForSure` is lost once and answered the second time: 1 + 2
    // = 3.
    EXPECT_EQ(server.count("Game.Start"), 3);
    EXPECT_EQ(buyer->done, QStringList({"bad", "good"}));
    EXPECT_TRUE(wasOut);
    EXPECT_FALSE(buyer->isOut("tea"));
    // Two calls ended, but the wish was freed once, so one change is told.
    EXPECT_EQ(heard.take(), "WISHES_CHANGED");
}

TEST_F(Calls, AWishHasEndedWhenItsAnswerIsHeard)
{
    CallOutcome out = buyer->outcome();
    out.wish = buyer->wish("tea");
    // Makes the same wish again from within the answer. That can only succeed if the first is
    // released before the callback runs.
    out.valid = [this](const SResult&) { buyer->buy(buyer->wish("tea")); };
    GameService(heardBy(buyer.get(), std::move(out))).start("key", 7, 5);
    step();
    EXPECT_EQ(buyer->done, QStringList("good")) << "the next one may follow at once";
}

TEST_F(Calls, WhatWasAskedAtALeftTableIsDroppedAndFreesItsWishes)
{
    for (const bool isLost : {false, true}) {
        CallOutcome out = buyer->outcome();
        // Ties the call to the present visit, so that leaving the table makes its outcome void.
        out.visit = game->visit();
        out.wish = buyer->wish("move", game->visit());
        out.complaint = "Error.521";
        if (isLost) server.breakOff("Game.Start", 3);
        GameService(heardBy(buyer.get(), std::move(out))).start("key", 7, 5);
        EXPECT_TRUE(buyer->isOut("move"));
        game->endVisit();
        EXPECT_FALSE(buyer->isOut("move")) << "the next table has moves of its own";
        step();
        // Neither callback may run after the visit has ended, whether the answer came or was lost.
        EXPECT_EQ(buyer->done, QStringList());
    }
}

TEST_F(Calls, APlayersCallIsComplainedAboutOnce)
{
    namespace ERRORS = NotifConst::ERRORS;
    // A failure is complained about when the handler reports it and also when it does nothing;
    // setting `isTold` keeps it quiet. The first case must not yield two complaints.
    const struct {
        OnFailure failed;
        const char* heard;
    } cases[] = {
        {&CallFailure::report, "ErrorEstablishingConnection"},
        {[](const CallFailure&) {}, "ErrorEstablishingConnection"},
        {[](const CallFailure& failure) { failure.isTold = true; }, ""},
    };
    for (const auto& c : cases) {
        Heard errors({ERRORS::EXCEPTION, ERRORS::ERROR, ERRORS::ERROR_ESTABLISHING_CONNECTION});
        CallOutcome out = buyer->outcome();
        out.failed = c.failed;
        out.complaint = "Error.521";
        server.breakOff("Game.Start");
        GameService(heardBy(buyer.get(), std::move(out))).start("key", 7, 5);
        step();
        if (*c.heard) {
            EXPECT_EQ(errors.body(ERRORS::ERROR_ESTABLISHING_CONNECTION).call.complaint, "Error.521");
        }
        EXPECT_EQ(errors.take(), c.heard);
    }
}

TEST_F(Calls, WhoWaitsForACallHearsOfEachOfItsEnds)
{
    class Waiting : public Mediator
    {
    public:
        Waiting()
            : Mediator("waiting")
        {
            // Listens to one call of one proxy. Only a refusal by the server carries a number; a
            // lost or unreadable answer has none.
            on(NotifConst::MODEL::CALL_FAILED, {"buyer", "buy"}, [this](const FailedCall& call) {
                ends += call.refusal ? QString::number(*call.refusal) : QString("none");
            });
            on(NotifConst::MODEL::CALL_FAILED, {"buyer", "sell"}, [this] { ends += "another"; });
        }
        QStringList ends;
    };
    const auto waiting = std::make_shared<Waiting>();
    Notifier::facade().addMediator(waiting);

    const auto fails = [&](const char* how) {
        CallOutcome out = buyer->outcome();
        // Runs only if the server answers with a result, and then makes that answer unreadable.
        out.valid = [](const SResult&) { throw Failure("unreadable"); };
        GameService(heardBy(buyer.get(), std::move(out))).start("key", 7, 5);
        step();
        // Exactly one end per call. Taking it out below leaves the list empty for the next case.
        EXPECT_EQ(waiting->ends.size(), 1) << how;
        return waiting->ends.takeLast().toStdString();
    };
    server.on("Game.Start", [](const QVariantList&) { return FakeServer::error(1316); });
    EXPECT_EQ(fails("refused"), "1316");
    server.on("Game.Start", [](const QVariantList&) { return FakeServer::result(QVariant()); });
    EXPECT_EQ(fails("unreadable"), "none");
    server.breakOff("Game.Start");
    EXPECT_EQ(fails("lost"), "none");
}
