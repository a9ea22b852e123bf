/*
 * Checks how a message queue looks ahead and paces what it plays, and then the small helpers that
 * read message text, list offered moves, set time limits, count tiles and describe the system. The
 * queue's fixture keeps a log through the queue's callbacks, stamped with the scheduler's time, so
 * that order and pace can be compared as one text. A new queue is held back until resume(Show).
 */
#include "play/controller/gamehelperset.h"
#include "play/controller/systemdetails.h"
#include "play/queue/messagequeue.h"
#include "play/queue/messagetext.h"
#include "play/queue/movetimeout.h"
#include "play/queue/offeredmoves.h"
#include "settings/vocabulary/movetypes.h"
#include "support/fixture.h"

#include <gmock/gmock.h>

namespace mj {

namespace {

/// Notes "+id" for a look-ahead and "id@ms" for a message that is played.
class Queue : public Fixture
{
protected:
    void add(const QList<int>& types)
    {
        // Ids count up from 1 across calls, so an id in the log is the place in which the message
        // was added. The messages are all in the queue before start, which may throw.
        for (const int type : types) {
            const auto record = std::make_shared<GameMessageDTO>();
            record->Id = ++lastId;
            record->Type = type;
            queue.append({std::make_shared<GameMessageModel>(record)});
        }
        queue.start();
    }
    std::string take() { return std::exchange(events, {}).join(' ').toStdString(); }

    static constexpr int Unseeable = 998, Unplayable = 999;
    QObject owner;
    QStringList events;
    int lastId = 0;
    bool dealIsActive = false;
    // The zero of the times in the log. The queue is declared last so that it is destroyed before
    // the owner and the log to which its callbacks write.
    const double began = Scheduler::now();
    MessageQueue queue{
        &owner,
        {.lookAhead =
             [this](const GameMessageModel& message) {
                 events << QString("+%1").arg(message.id());
                 if (message.type() == Unseeable) throw Failure("unseeable");
             },
         .mayPlay = [](const GameMessageModel&) { return true; },
         .play =
             [this](const GameMessageModel& message) {
                 // Noted before the throw, so a message that fails still shows when its turn came.
                 events << QString("%1@%2").arg(message.id()).arg(qRound(Scheduler::now() - began));
                 if (message.type() == Unplayable) throw Failure("unplayable");
             },
         .isInDeal = [this] { return dealIsActive; }}};
};

TEST_F(Queue, LooksAheadOnceAndPlaysAtThePaceOfEachType)
{
    add({8, 90, 6, 14});
    step(5000);
    EXPECT_EQ(take(), "");
    queue.resume(MessageQueue::Show);
    add({14});
    EXPECT_EQ(take(), "+1 +2 +3 +4 +5");
    step(5000);
    // The wait follows the message that was played: 150 ms after type 8, 20 after 90, 200 after 6
    // and 100 after 14. The first one is played 1000 ms after the queue was let go at 5000.
    EXPECT_EQ(take(), "1@6000 2@6150 3@6170 4@6370 5@6470");
}

TEST_F(Queue, HurriesOnlyWhileItIsBehindInARunningDeal)
{
    dealIsActive = true;
    queue.resume(MessageQueue::Show);
    add({14, 14, 14, 14, 14});
    take();
    step(2000);
    // After the first, four still wait and the 100 ms are halved to 50; with three left the usual
    // 100 is back.
    EXPECT_EQ(take(), "1@1000 2@1050 3@1150 4@1250 5@1350");
    EXPECT_EQ(MessageQueue::getMoveDelay(14, 40, false), 100);
}

TEST_F(Queue, IsNotHeldUpByWhoComesAndGoes)
{
    using namespace MoveTypes::ID;
    queue.resume(MessageQueue::Show);
    add({JOIN, LEAVE_GAME_USER, 14, JOIN, LEAVE_GAME_USER, JOIN, 14});
    take();
    step(2000);
    EXPECT_EQ(take(), "1@1000 2@1000 3@1000 4@1100 5@1100 6@1100 7@1100");
}

TEST_F(Queue, CatchesUpWithAFlood)
{
    queue.resume(MessageQueue::Show);
    add(QList<int>(500, MoveTypes::ID::DEFINE_JOKER) + QList<int>(500, MoveTypes::ID::WRONG_MOVE));
    take();
    step(1100);
    // The flood is played in one go until 20 of the 1000 are left; from 981 on the usual pace
    // holds.
    EXPECT_THAT(take(), testing::HasSubstr(" 980@1000 981@1100"));
}

TEST_F(Queue, WaitsUntilEveryReasonIsGone)
{
    queue.pause(MessageQueue::Move);
    add({14});
    queue.resume(MessageQueue::Move);
    step(2000);
    EXPECT_EQ(take(), "");
    // Show has held the queue from the beginning, so the end of Move wasn't enough. The 1000 ms
    // before the first message count from here: 2000 + 1000.
    queue.resume(MessageQueue::Show);
    step(1000);
    EXPECT_EQ(take(), "+1 1@3000");
}

TEST_F(Queue, LosesNoMessageToOneThatFails)
{
    expectCaught("unplayable");
    queue.resume(MessageQueue::Show);
    // The throw leaves start with 2 and 3 unseen, but the queue keeps all three. The next start
    // goes on at 2 and doesn't look at 1 again.
    EXPECT_THROW(add({Unseeable, Unplayable, 14}), Failure);
    EXPECT_EQ(take(), "+1");
    queue.start();
    step(2000);
    EXPECT_EQ(take(), "+2 +3 1@1000 2@1100 3@1200");
}

TEST_F(Queue, GoesOnBehindTheLastNewsWhenOneOfThemFails)
{
    queue.resume(MessageQueue::Show);
    EXPECT_THROW(add({Unseeable, 14, 14}), Failure);
    step(2000);
    EXPECT_EQ(take(), "+1 +2 +3 1@1000 2@1100 3@1200");
}

TEST(MessageText, ReadsNumbersLenientlyAndListsStrictly)
{
    const std::pair<QString, int> cases[] = {{"215", 215}, {"-8.9", -8}, {"", 0},
                                             {{}, 0},      {"e", 0},     {"inf", 0}};
    for (const auto& [text, number] : cases)
        EXPECT_EQ(MessageText::integer(text), number) << text.toStdString();
    EXPECT_EQ(MessageText::tileIds("101^101^1015"), (QList<int>{101, 101, 1015}));
    EXPECT_TRUE(MessageText::tileIds("").isEmpty());
    EXPECT_THROW(MessageText::tileIds({}), Failure);
}

TEST(OfferedMoves, AreTheButtonsInTheirOrder)
{
    // chow3 and chow2 become one chow, put_tile gets no button, and a lone pass is left out while
    // autoPass is on.
    const struct {
        bool autoPass;
        QString sent, shown;
    } cases[] = {
        {true, "mahjong|kong_self|chow3|chow2|pass", "pass|chow|kong|mahjong"},
        {true, "user_declare_draw|ready|put_tile|mahjong_self", "mahjong_self|ready|user_declare_draw"},
        {true, "kong_self_concealed", ""},
        {true, "pass", ""},
        {false, "pass", "pass"}};
    for (const auto& one : cases) {
        OfferedMoves moves;
        moves.autoPass = one.autoPass;
        moves.offer(7, one.sent.split('|'));
        EXPECT_EQ(moves.of(7).join('|'), one.shown) << one.sent.toStdString();
    }
}

TEST(MoveTimeout, DependsOnTheMessageAndOnHowFarTheDealIs)
{
    const struct {
        int type, discards;
        std::optional<int> seconds;
    } cases[] = {{14, 1, 20}, {14, 2, 10}, {29, 0, 60}, {39, 0, 40}, {58, 0, 60}, {27, 9, 15}, {8, 0, {}}};
    for (const auto& one : cases)
        EXPECT_EQ(MoveTimeout::after(one.type, 10, one.discards), one.seconds) << one.type;
    EXPECT_EQ(MoveTimeout::forClaim(10, 1, true), 20);
    // With two discards the last flag turns 10 into 12; with one discard the limit is 20.
    EXPECT_EQ(MoveTimeout::forClaim(10, 2, true), 12);
    EXPECT_EQ(MoveTimeout::forClaim(10, 2, false), 10);
}

TEST(GameHelperSet, CountsWhatIsSeenAndTakesTheFlowersAsOne)
{
    GameHelperSet::parseArray(GameHelperSet::commonSet(true));
    GameHelperSet::update({11, 11, 11}, {});
    // An update replaces the one before: disc 1 and used 2 of tile 11 come from these two lists
    // alone, not from the three tiles above. 61 and 62 make disc 2 of the flowers, 63 makes their
    // used 1, and 1, which isn't in the set, is passed over.
    GameHelperSet::update({11, 61, 62, 1}, {11, 11, 63, 1});
    const auto counts = [](int kind, bool flowersAsOne = false) {
        const auto tile = GameHelperSet::getTile(kind, flowersAsOne).value();
        return QList<int>{tile.pos, tile.count, tile.disc, tile.used};
    };
    EXPECT_EQ(counts(11), (QList<int>{0, 4, 1, 2}));
    EXPECT_EQ(counts(43), (QList<int>{156, 4, 0, 0}));
    EXPECT_EQ(counts(74), (QList<int>{160, 1, 0, 0}));
    EXPECT_EQ(counts(74, true), (QList<int>{0, 8, 2, 1}));
    EXPECT_FALSE(GameHelperSet::getTile(1));
    GameHelperSet::clear();
}

TEST(SystemDetails, AreOneLineOfEscapedXml)
{
    EXPECT_TRUE(systemDetails({}).startsWith("<systemDetails><playerVersion>"));
    // No StageInfo gives unk twice, while one whose details are null says null.
    EXPECT_TRUE(systemDetails({}).contains("<driverInfo>unk</driverInfo><driverDetails>unk<"));
    EXPECT_TRUE(systemDetails(StageInfo{"A<B & C", {}})
                    .endsWith("<driverInfo>A&lt;B &amp; C</driverInfo><driverDetails>null</driverDetails>"
                              "</systemDetails>"));
}

}

}
