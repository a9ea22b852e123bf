/*
 * Drives the table's poll, and the timer that sends it, against a fake server and compares what
 * was notified with an expected string, so the order counts as much as the content. The first
 * fixture calls gam() by hand and answers from one shared reply object; the second leaves the
 * sending to a GamControllerMediator and writes down in which half second a poll left. Replies,
 * lost lines and delays have to be set up before the call, and answers come in while step() runs.
 * heard.take() empties the record, so each expectation covers what has happened since the previous
 * one.
 */
#include "session/game/gamcontrollermediator.h"

#include "session/atserver.h"
#include "settings/vocabulary/enum.h"

using namespace mj;

namespace GAM = NotifConst::GAM;
namespace GAME = NotifConst::MODEL::GAME;
namespace CHAT = NotifConst::MODEL::CHAT;
namespace ERRORS = NotifConst::ERRORS;
namespace GAMES = NotifConst::COMMAND::GAMES;

namespace {

std::shared_ptr<GameMessageDTO> message(int id)
{
    const auto message = std::make_shared<GameMessageDTO>();
    message->Id = id;
    return message;
}
std::shared_ptr<ChatMessageDTO> chatMessage(int id)
{
    const auto message = std::make_shared<ChatMessageDTO>();
    message->Id = id;
    return message;
}

class GamePoll : public AtServer
{
protected:
    GamePoll()
    {
        joined(5);
        news->Game = RecordList<GameMessageDTO>::empty();
        // The reply is built anew for each call from the shared news object, so a test can refill
        // its lists at any time before the poll that should bring them.
        server.on("Game.Gam", [this](const QVariantList&) { return FakeServer::result(news); });
    }

    // Names that belong to one poll share one record, which is what lets a test see that PAUSE
    // comes before the news and RESUME after it.
    Heard heard{{GAM::PAUSE, GAM::RESUME, GAMES::HISTORY_UPDATED, CHAT::PUBLIC_MESSAGES_UPDATED,
                 CHAT::PRIVATE_MESSAGES_UPDATED, GAME::GAM_FAILED, ERRORS::EXCEPTION, ERRORS::ERROR,
                 ERRORS::ERROR_ESTABLISHING_CONNECTION, ERRORS::DISCONNECT}};
    const std::shared_ptr<GameMessagesDTO> news = std::make_shared<GameMessagesDTO>();
};

}

TEST_F(GamePoll, BringsWhatFollowsTheLastMessages)
{
    inChat(500, 70);
    game->setMessageID(30);
    news->Game = {message(31), message(33), message(32)};
    news->PublicChat = {chatMessage(71), chatMessage(72)};
    news->PrivateChat = {std::make_shared<PrivateChatMessageDTO>()};
    game->gam(7, 5);
    // The poll tells the server how far he has read: 30 is the last game message, 500 and 70 are
    // what inChat() was given. The answer is expected to begin behind those numbers.
    EXPECT_EQ(server.calls().last().arguments, QVariantList({"key", 7, 5, 30, 500, 70}));
    step();
    EXPECT_EQ(heard.body(GAMES::HISTORY_UPDATED).size(), 3);
    EXPECT_EQ(heard.take(), "PAUSE HISTORY_UPDATED PUBLIC_MESSAGES_UPDATED PRIVATE_MESSAGES_UPDATED RESUME");
    // Not the highest: the last.
    EXPECT_EQ(game->messageID(), 32);
    EXPECT_EQ(chat->_lastPeekID, 72);

    // With null lists the history is still announced, as it is for an empty one, but the two chats
    // are not. The last message stays 32, so the next poll doesn't start from the beginning.
    news->Game = nullptr;
    news->PublicChat = nullptr;
    news->PrivateChat = nullptr;
    game->gam(7, 5);
    step();
    EXPECT_EQ(heard.take(), "PAUSE HISTORY_UPDATED RESUME");
    EXPECT_EQ(game->messageID(), 32);
}

TEST_F(GamePoll, OfAnEarlierVisitToTheSameTableIsLate)
{
    answer("Game.Join", FakeServer::result(RecordPtr(table(5))));
    news->Game = {message(31)};
    game->setMessageID(30);
    game->join(7, 5);
    // The poll leaves while the new join is still unanswered. Its answer with message 31 belongs
    // to the visit before, though the table number is the same. Accepting it would set the id to
    // 31 and the new visit would miss everything up to there; it has to start at 0.
    game->gam(7, 5);
    step();
    EXPECT_FALSE(heard.has(GAMES::HISTORY_UPDATED));
    EXPECT_EQ(game->messageID(), 0);
}

TEST_F(GamePoll, RunsOneAtATime)
{
    // Table 0 is no table: nothing is sent, and the timer isn't paused either, as no answer would
    // ever resume it.
    game->gam(7, 0);
    EXPECT_EQ(heard.take(), "");
    game->gam(7, 5);
    // A call during a running poll is dropped without a sound. A second PAUSE would show here if
    // it weren't.
    game->gam(7, 5);
    EXPECT_EQ(server.count("Game.Gam"), 1);
    EXPECT_EQ(heard.take(), "PAUSE");
}

TEST_F(GamePoll, EndsInEveryCaseWithTheTimerResumed)
{
    // One call of gam() covers all attempts of a poll. Whatever the outcome, the flag has to be
    // down afterwards, or the next call would be dropped as a second poll.
    const auto poll = [&] {
        game->gam(7, 5);
        step();
        EXPECT_FALSE(game->gamIsInProgress);
        return heard.take();
    };
    // Two attempts break off and the third succeeds, each with its own PAUSE and RESUME. With
    // three broken off below, the poll ends without a fourth.
    server.breakOff("Game.Gam", 2);
    EXPECT_EQ(poll(), "PAUSE RESUME ErrorEstablishingConnection PAUSE RESUME ErrorEstablishingConnection "
                      "PAUSE HISTORY_UPDATED RESUME");
    server.breakOff("Game.Gam", 3);
    EXPECT_EQ(poll(), "PAUSE RESUME ErrorEstablishingConnection PAUSE RESUME ErrorEstablishingConnection "
                      "PAUSE RESUME ErrorEstablishingConnection");
    // An answer that came, be it a refusal or something unreadable, is not asked for again: there
    // is a single PAUSE. The complaint comes before RESUME here, while after a broken line it
    // follows it.
    answer("Game.Gam", FakeServer::error(1500));
    EXPECT_EQ(poll(), "PAUSE GAM_FAILED Exception RESUME");
    answer("Game.Gam", FakeServer::result(QVariant("nonsense")));
    EXPECT_EQ(poll(), "PAUSE Error RESUME");
}

TEST_F(GamePoll, WhomTheTableLetsGoReadsWhyUnlessHeKnows)
{
    for (const char* call : {"Game.Gam", "Game.GameSnapshot"})
        answer(call, FakeServer::error(999));
    Whereabouts& he = game->whereabouts;
    // Each case starts as a player at table 5. What happens() changes afterwards, together with
    // the call that is refused, decides which text he reads.
    const auto reads = [&](const std::function<void()>& happens, bool polls = true) {
        joined(5);
        he.join(game->_joinedGame);
        he.become(Enum::GameUserStatus::PLAYER);
        happens();
        polls ? game->gam(7, 5) : game->gameSnapshot(7, 5);
        step();
        const FailedCall call = heard.body(ERRORS::EXCEPTION).call();
        EXPECT_FALSE(call.isOfVisit) << "it would end with the table's screen";
        return call.complaint;
    };
    const auto plays = [&] { he.followGame(States::Game::PLAYING); };
    EXPECT_EQ(reads([] {}), "Game.Waiting.Gone");
    EXPECT_EQ(reads(plays), "Game.Message.Gone");
    EXPECT_EQ(reads(plays, false), "Error.10703") << "his game goes on";
    EXPECT_EQ(reads([] {}, false), "Failed.Table") << "his seat is given back";
    EXPECT_EQ(reads([&] { he.become(Enum::GameUserStatus::SPECTATOR); }), "Failed.Watch");
    // Who has left or was dismissed already knows why the table refuses him, so the notification
    // still comes but carries no complaint.
    EXPECT_TRUE(reads([&] { he.leave(); }).isNull());
    EXPECT_TRUE(reads([&] { he.dismiss(); }).isNull());
}

TEST_F(GamePoll, EndsTheSessionOnlyAfterALongSilence)
{
    server.breakOff("Game.Gam", 1000);
    // As the timer does.
    for (int second = 0; second < 41; ++second) {
        game->gam(7, 5);
        step(1000);
    }
    EXPECT_FALSE(heard.has(ERRORS::DISCONNECT));
    server.breakOff("Game.Gam", 0);
    // One answered poll ends the first silence. Without it, the seconds of both parts would add up
    // and the next expectation would fail early.
    game->gam(7, 5);
    step(1000);

    server.keepSilent("Game.Gam", 3);
    // Now a single poll gets no answer to any of its three attempts. The session survives 41
    // seconds and is over by the 42nd.
    game->gam(7, 5);
    step(41000);
    EXPECT_FALSE(heard.has(ERRORS::DISCONNECT));
    step(1000);
    EXPECT_TRUE(heard.has(ERRORS::DISCONNECT));
}

TEST_F(GamePoll, ThatWasGivenUpStillBringsWhatIsToldOnce)
{
    inChat(1, 70);
    const auto lobbyNews = std::make_shared<ChatMessagesDTO>();
    lobbyNews->Private = news->PrivateChat = {std::make_shared<PrivateChatMessageDTO>()};
    lobbyNews->Public = news->PublicChat = {chatMessage(71)};
    news->Game = {message(31)};
    const std::tuple<QString, RecordPtr, RecordPtr> polls[] = {
        {"Game.Gam", std::make_shared<GameMessagesDTO>(), news},
        {"Chat.Cgm", std::make_shared<ChatMessagesDTO>(), lobbyNews}};
    for (const auto& [call, nothing, late] : polls) {
        // The first round has moved this on to 71; set back, message 71 is new again for the
        // second.
        chat->_lastPeekID = 70;
        // The second attempt is answered first.
        QList<RecordPtr> answers{nothing, late};
        server.on(call, [&](const QVariantList&) { return FakeServer::result(answers.takeFirst()); });
        server.answerLate(call);
        late == news ? game->gam(7, 5) : chat->requestChatMessages();
        step(4000);
        heard.take();
        step(1000);
        // The late answer also holds game message 31, yet no HISTORY_UPDATED follows. Only the
        // chat lines are taken from an attempt that was given up, as the server doesn't repeat
        // them.
        EXPECT_EQ(heard.take(), "PUBLIC_MESSAGES_UPDATED PRIVATE_MESSAGES_UPDATED");
    }
}

TEST_F(GamePoll, WaitsForTheLine)
{
    inChat(1, 0);
    Heard answers{{GAME::MAKE_MOVE_SUCCESS, GAME::MAKE_MOVE_FAILED}};
    server.cutTheLine();
    game->gam(7, 5);
    // The two moves differ in their last argument: the one with 8 waits for the line, the one with
    // 0 fails instead of waiting.
    game->makeMove(7, 5, "put_tile", 1203, 8);
    game->makeMove(7, 5, "pass", 0, 0);
    step(60000);
    // In a whole minute the lost line is reported once, and RESUME is missing because the poll is
    // still waiting.
    EXPECT_EQ(heard.take(), "PAUSE ErrorEstablishingConnection");
    EXPECT_EQ(answers.take(), "MAKE_MOVE_FAILED") << "without a number it would answer any question";
    server.cutTheLine(false);
    step(1000);
    EXPECT_EQ(heard.take(), "HISTORY_UPDATED RESUME");
    EXPECT_EQ(answers.take(), "MAKE_MOVE_SUCCESS");
    // One poll and one move reached the server. Waiting piles up no attempts, and the move that
    // was reported as failed isn't sent afterwards.
    EXPECT_EQ(server.count("Game.Gam") + server.count("Game.MakeMove"), 2);

    for (const bool isAtTable : {true, false}) {
        server.cutTheLine();
        isAtTable ? game->gam(7, 5) : chat->requestChatMessages();
        // The session is still there after 119 seconds without a line and gone by 124, at the
        // table as well as in the lobby.
        step(119000);
        EXPECT_FALSE(heard.has(ERRORS::DISCONNECT));
        step(5000);
        EXPECT_TRUE(heard.has(ERRORS::DISCONNECT)) << "there is an end to it";
        heard.take();
    }
}

TEST_F(GamePoll, IsNotGivenUpForTheTimeInWhichTheDeviceSlept)
{
    server.breakOff("Game.Gam", 10);
    game->gam(7, 5);
    step(1000);
    // These 130 seconds are longer than a session lasts without a line, but only the few seconds
    // that were stepped through may count as silence. The same is tried once with failing calls
    // and once with the line cut.
    Scheduler::sleep(130000);
    game->gam(7, 5);
    step(1000);
    server.cutTheLine();
    game->gam(7, 5);
    step(1000);
    Scheduler::sleep(130000);
    step(2000);
    EXPECT_FALSE(heard.has(ERRORS::DISCONNECT));
    server.cutTheLine(false);
    server.breakOff("Game.Gam", 0);
    heard.take();
    step(1000);
    EXPECT_EQ(heard.take(), "HISTORY_UPDATED RESUME");
}

TEST_F(GamePoll, ThatCannotBeSentLetsTheNextOneCome)
{
    // A session that was taken down around the table.
    const auto lost = std::make_shared<GameProxy>("lost");
    Notifier::facade().dropAllProxies();
    Notifier::facade().addProxy(chat);
    lost->gam(7, 5);
    // A flag left standing would block every later poll, since no answer can come to take it down.
    EXPECT_FALSE(lost->gamIsInProgress);
    EXPECT_EQ(heard.take(), "PAUSE RESUME Error");
}

TEST_F(GamePoll, OfALeftTableDoesNotTouchTheNewOne)
{
    const auto pollAndMove = [&] {
        joined(5);
        game->gam(7, 5);
        // He changes tables while the poll of table 5 is under way. Message id 3 belongs to table
        // 6 and must survive whatever that poll still brings.
        joined(6);
        game->setMessageID(3);
        step();
        EXPECT_EQ(game->messageID(), 3);
        EXPECT_FALSE(game->gamIsInProgress);
        return heard.take();
    };
    news->Game = {message(31)};
    news->PublicChat = {chatMessage(71)};
    // The game messages of the old table are dropped, but the public chat line is still delivered.
    EXPECT_EQ(pollAndMove(), "PAUSE RESUME PUBLIC_MESSAGES_UPDATED");
    EXPECT_EQ(server.count("Game.Gam"), 1);
    server.breakOff("Game.Gam");
    // A broken or refused poll of a table he has left is neither repeated nor complained about; it
    // merely resumes the timer.
    EXPECT_EQ(pollAndMove(), "PAUSE RESUME");
    answer("Game.Gam", FakeServer::error(1500));
    EXPECT_EQ(pollAndMove(), "PAUSE RESUME");
}

namespace {

/// The timer with both polls, and when each of them left.
class PollTimer : public AtServer
{
protected:
    PollTimer()
    {
        joined(5);
        inChat(1, 0);
        Notifier::facade().addMediator(timer);
        for (const QString& call : {QString("Game.Gam"), QString("Chat.Cgm")})
            server.on(call, [call](const QVariantList&) {
                return FakeServer::result(
                    call == "Game.Gam" ? QVariant::fromValue<RecordPtr>(std::make_shared<GameMessagesDTO>())
                                       : QVariant::fromValue<RecordPtr>(std::make_shared<ChatMessagesDTO>()));
            });
        server.forgetCalls();
    }

    /// Lets time pass and tells which polls left in which of its half seconds: "G" or "C", "." for none.
    std::string polls(double ms)
    {
        // Each half second adds one character for the first call in it, so 3000 ms give six. The
        // calls are forgotten before each step to keep the half seconds apart.
        std::string trail;
        for (double passed = 0; passed < ms; passed += 500) {
            server.forgetCalls();
            step(500);
            trail += server.calls().isEmpty() ? "." : server.calls()[0].name.left(1).toStdString();
        }
        return trail;
    }
    static void send(const QString& name, const QVariant& body = {}) { Notifier::notifyByName(name, body); }

    const std::shared_ptr<GamControllerMediator> timer = std::make_shared<GamControllerMediator>();
};

}

TEST_F(PollTimer, CountsFromEachAnswerInItsOwnInterval)
{
    EXPECT_EQ(polls(3000), "......");
    send(GAM::START, "GAM");
    EXPECT_TRUE(timer->isGamRunning());
    // The first poll leaves one second after the start, then one follows every second.
    EXPECT_EQ(polls(3000), ".G.G.G");

    // The first poll of the other kind still waits as long as the last answer said.
    send(GAM::START, "CGAM");
    EXPECT_FALSE(timer->isGamRunning());
    // The first chat poll still comes after one second, as the game's answer set it; from then on
    // 2.5 seconds lie between two. Back at the game below, the first poll waits out those 2.5
    // seconds.
    EXPECT_EQ(polls(6000), ".C....C....C");
    send(GAM::START, "GAM");
    EXPECT_EQ(polls(4500), "....G.G.G");

    // Another start begins the count anew.
    polls(500);
    send(GAM::START, "GAM");
    // Half a second had already passed. Had the count gone on, the poll would have left in the
    // first half second, as "G.".
    EXPECT_EQ(polls(1000), ".G");

    // The stop names the other poll and ends the running one all the same.
    send(GAM::STOP, "CGAM");
    EXPECT_FALSE(timer->isGamRunning());
    EXPECT_EQ(polls(3000), "......");
}

TEST_F(PollTimer, WaitsForThePollUnderWay)
{
    send(GAM::START, "GAM");
    send(GAM::PAUSE);
    EXPECT_EQ(polls(3000), "......");
    send(GAM::START, "CGAM");
    EXPECT_EQ(polls(3000), "......");
    send(GAM::RESUME);
    EXPECT_EQ(polls(4000), ".C....C.");

    // A stop holds against the answer that is still to come; a poll that is sent again after it does not.
    send(GAM::PAUSE);
    send(GAM::STOP);
    send(GAM::RESUME);
    EXPECT_EQ(polls(3000), "......");
    // No new start is needed: the poll that was started last is the one that comes back.
    send(GAM::PAUSE);
    send(GAM::RESUME);
    EXPECT_EQ(polls(1000), ".C");
}

TEST_F(PollTimer, NeverLetsTwoPollsOverlap)
{
    // The game poll's answer is late, and both the waiting room and the chat start the chat poll.
    send(GAM::START, "GAM");
    game->gamIsInProgress = true;
    send(GAM::PAUSE);
    send(GAM::START, "CGAM");
    send(GAM::START, "CGAM");
    EXPECT_EQ(polls(3000), "......");
    // No RESUME is sent. The timer looks at the flag itself, so it is enough that the flag goes
    // down.
    game->gamIsInProgress = false;
    EXPECT_EQ(polls(1000), ".C");
}

TEST_F(PollTimer, LetsNoGameWaitForAnOlderPoll)
{
    // Who returns to a running game comes from the lobby, whose last poll got lost.
    server.keepSilent("Chat.Cgm", 3);
    send(GAM::START, "CGAM");
    EXPECT_EQ(polls(1000), ".C");
    send(GAM::START, "GAM");
    step(5000);
    // One game poll a second, although the chat poll before it never got an answer.
    EXPECT_EQ(server.count("Game.Gam"), 5);

    // The poll of the last table got lost.
    server.keepSilent("Game.Gam", 1);
    EXPECT_EQ(polls(2000), ".G..");
    // The lost poll held up the next one at table 5; a new table must not inherit that wait.
    joined(6);
    EXPECT_EQ(polls(2000), ".G.G");
}

TEST_F(PollTimer, StopsForGoodWhenDropped)
{
    send(GAM::START, "GAM");
    Notifier::facade().dropMediator(timer->name());
    EXPECT_EQ(polls(3000), "......");
}

TEST_F(PollTimer, PollsNothingWithoutATable)
{
    game->_joinedGame = nullptr;
    send(GAM::START, "GAM");
    EXPECT_EQ(polls(3000), "......");
}
