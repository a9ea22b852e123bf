/*
 * Sends game calls through a real NetworkTransport to a local WebServer, with a Relay between them
 * that can cut, hang, forget or redirect connections. The outcome of a call is added to m_ended as
 * a word, while the server notes in arrived what has reached it, so a test can tell a call that
 * never left from one whose answer was lost. The flags isSlow, hangsUp and instead are read when a
 * request comes in, so they can change while a call is still waiting. Time is the test's own:
 * ended() and letPass() drive the clock, and minutes pass quickly.
 */
#include "remote/line.h"

#include "remote/amf/amfpacket.h"
#include "remote/messages/acknowledgemessage.h"
#include "remote/messages/remotingmessage.h"
#include "remote/network.h"
#include "remote/networktransport.h"
#include "remote/relay.h"
#include "remote/remotechannel.h"
#include "remote/services/avatarservice.h"
#include "remote/services/chatservice.h"
#include "remote/services/gamelistservice.h"
#include "remote/services/gameservice.h"
#include "remote/services/userservice.h"
#include "remote/webserver.h"
#include "settings/vocabulary/notifconst.h"
#include "support/fixture.h"
#include "support/heard.h"

#include <QNetworkProxy>
#include <QPointer>
#include <QSslSocket>

using namespace mj;

namespace {

/// A client whose line to the server can be spoiled.
class LineToTheServer : public Fixture
{
protected:
    LineToTheServer()
    {
        server.beTrusted();
        RemoteChannel::setTransport(std::make_unique<NetworkTransport>(relay.address("gateway")));
    }
    // This body runs before the members are destroyed, so the transport is taken away while the
    // relay and the server still stand.
    ~LineToTheServer() override { RemoteChannel::setTransport(nullptr); }

    // The attempt travels in SendLVO. The tests pass 1 or 2 for a poll that follows lost ones, and
    // the line treats it with more patience than a first one.
    void poll(int attempt = 0)
    {
        GameService(responder("poll"), std::make_shared<SendLVO>(attempt)).gam("key", 1, 2, 0, 0, 0);
    }
    void move() { GameService(responder("move")).makeMove("key", 1, 2, "put_tile", 3, 4); }
    void list(int times = 1)
    {
        for (int i = 0; i < times; ++i)
            GameListService(responder("list")).getMyGames("key");
    }
    void answerAStranger() { ChatService(responder("talk")).postPrivateMessage("key", 7, "No"); }
    void buy() { UserService(responder("purchase")).purchaseChips("key", 5); }

    /// What has ended once it is so many calls: "poll", or "no poll" for one without an answer. The clock
    /// stands still, or runs so many times faster than the wall's.
    std::string ended(qsizetype calls, double speed = 0)
    {
        // Waits for at least this many outcomes but returns all there are, so one too many spoils
        // the comparison as well.
        EXPECT_TRUE(until([&] { return m_ended.size() >= calls; }, {.speed = speed}));
        return endedSoFar();
    }
    std::string endedSoFar()
    {
        // Answers may come in any order, so the words are sorted and a test expects "move, poll"
        // whichever ended first. What was returned once is not returned again.
        m_ended.sort();
        return std::exchange(m_ended, {}).join(", ").toStdString();
    }
    /// The clock runs on, about as fast as the sockets can follow.
    static void letPass(double ms)
    {
        // Each TryMs on the clock gets a real millisecond. A single jump would leave the sockets
        // no time to connect or answer between two tries.
        for (double passed = 0; passed < ms; passed += Line::TryMs) {
            QThread::msleep(1);
            pass(Line::TryMs);
        }
    }

    QStringList arrived;
    /// What comes in place of the game's answers.
    QByteArray instead;
    /// The answer is for the test to send.
    bool isSlow = false;
    QByteArray heldBack;
    bool hangsUp = false;
    WebServer server{[this](const WebServer::Request& request) {
        // An empty array sends nothing and keeps the connection open, so the caller goes on
        // waiting.
        if (!request.line.contains("/gateway")) return QByteArray();
        const AmfPacket packet = AmfPacket::decode(request.body);
        const auto call = recordOf<RemotingMessage>(packet.content.toList().value(0));
        // Noted before the flags are looked at, so requests that get no answer count too.
        arrived << call->operation;
        // Null, not empty, means that the game answers for itself; the tests go back to it with
        // instead = {}.
        if (!instead.isNull()) return instead;
        // Queued, so that the connections break only after this handler has returned.
        if (hangsUp)
            for (QSslSocket* connection : server.findChildren<QSslSocket*>())
                QMetaObject::invokeMethod(
                    connection, [connection] { connection->abort(); }, Qt::QueuedConnection);
        if (hangsUp) return QByteArray();
        // These two stay unanswered whatever the flags say, which lets a test fill up connections
        // with them.
        if (QStringList{"GetUserCharacters", "PostPrivateMessage"}.contains(call->operation))
            return QByteArray();
        const auto answer = QVariant::fromValue<RecordPtr>(std::make_shared<AcknowledgeMessage>());
        const QByteArray page =
            WebServer::ok(AmfPacket{packet.response + "/onResult", "null", answer}.encode());
        if (!isSlow) return page;
        heldBack = page;
        return QByteArray();
    }};
    // Needs the server's port, so it must be declared after the server.
    Relay relay{server.serverPort()};
    Heard heard{{NotifConst::SYSTEM::LINE_LOST}};
    QStringList m_ended;

private:
    Responder responder(const QString& call)
    {
        // The name is copied, since the handlers run long after responder() has returned.
        return {&m_receiver,
                [=, this](const SResult& answer) { m_ended << (answer.isLate ? "late " : "") + call; },
                [=, this](const SFault&) { m_ended << "no " + call; }};
    }

    QObject m_receiver;
};

}

TEST_F(LineToTheServer, IsWaitedForByPollsAndMoves)
{
    for (int i = 0; i < 2; ++i) {
        poll();
        EXPECT_EQ(ended(1), "poll");
    }
    EXPECT_EQ(server.connections, 1) << "a poll opens no new one";
    relay.cut();
    poll();
    move();
    letPass(60000);
    EXPECT_EQ(endedSoFar(), "");
    EXPECT_TRUE(heard.body(NotifConst::SYSTEM::LINE_LOST));

    relay.mend();
    // A single try after the mending must do. The move then arrives exactly once, although it
    // waited through a minute of tries.
    step(Line::TryMs);
    EXPECT_EQ(ended(2), "move, poll");
    EXPECT_EQ(arrived.count("MakeMove"), 1);
    EXPECT_FALSE(heard.body(NotifConst::SYSTEM::LINE_LOST));
}

TEST_F(LineToTheServer, IsGivenUpSoonByWhoeverTaps)
{
    relay.cut();
    poll();
    buy();
    // The purchase gives up while the poll, sent before it, is still waiting: it would show up
    // here as well if it had ended.
    EXPECT_EQ(ended(1, 16), "no purchase");
    // The next one hears it at once.
    buy();
    step(Line::TryMs);
    EXPECT_EQ(endedSoFar(), "no purchase");
    // A poll's patience ends too. With nobody left waiting, the notice of a lost line must not
    // stand any longer.
    step(120000);
    EXPECT_EQ(endedSoFar(), "no poll");
    EXPECT_FALSE(heard.body(NotifConst::SYSTEM::LINE_LOST));
    EXPECT_TRUE(arrived.isEmpty());
}

TEST_F(LineToTheServer, BringsWhatAScreenIsMadeOfAlsoWhenItBreaksMeanwhile)
{
    isSlow = true;
    list();
    // The request must have reached the server before the cut, or this would test a list that was
    // never sent.
    ASSERT_TRUE(until([&] { return arrived.size() == 1; }, {.speed = 0}));
    relay.cut();
    isSlow = false;
    letPass(2000);
    EXPECT_EQ(endedSoFar(), "");
    relay.mend();
    // The first answer is held back and never sent, so this one comes from asking again over a new
    // connection.
    EXPECT_EQ(ended(1, 1), "list");

    hangsUp = true;
    arrived.clear();
    list();
    EXPECT_EQ(ended(1, 16), "no list") << "it isn't asked for ever";
    hangsUp = false;
}

TEST_F(LineToTheServer, ThatHangsCostsOneAttempt)
{
    poll();
    EXPECT_EQ(ended(1), "poll");
    relay.hang();
    poll();
    EXPECT_EQ(ended(1, 16), "no poll");
    // The first attempt was spent on finding out that the line hangs. The next one is kept waiting
    // instead of being lost the same way.
    poll(1);
    letPass(60000);
    EXPECT_EQ(endedSoFar(), "");
    relay.mend();
    step(Line::TryMs);
    EXPECT_EQ(ended(1), "poll");
}

TEST_F(LineToTheServer, MayForgetConnectionsThatRest)
{
    list(5);
    EXPECT_EQ(ended(5), "list, list, list, list, list");
    for (int i = 0; i < 40; ++i) {
        poll();
        // True for i = 0 and i = 39, so the two moves lie 39 seconds apart, longer than the 30000
        // ms handed to forget(). The second must still get through without a new connection.
        if (i % 39 == 0) move();
        EXPECT_EQ(ended(i % 39 == 0 ? 2 : 1), i % 39 == 0 ? "move, poll" : "poll");
        letPass(1000);
        relay.forget(30000);
    }
    EXPECT_EQ(server.connections, 5 + 2) << "the polls keep the move's fresh";
    list(5);
    EXPECT_EQ(ended(5), "list, list, list, list, list");
}

TEST_F(LineToTheServer, IsLookedForByAllOnceAPollHasMissedIt)
{
    list(3);
    poll();
    EXPECT_EQ(ended(4), "list, list, list, poll");
    const double from = Scheduler::now();
    relay.forget();
    list();
    poll();
    EXPECT_EQ(ended(2, 16), "list, no poll");
    // The list gets over its dead connection by itself, while the poll is lost; both must be
    // settled within ten seconds.
    EXPECT_LT(Scheduler::now() - from, 10000);
    list();
    poll(1);
    EXPECT_EQ(ended(2), "list, poll") << "the others that rested are dead as well";
    // No test calls ClientVersion, so its arrival means that the line itself has questioned the
    // server. Here it had no reason to.
    EXPECT_FALSE(arrived.contains("ClientVersion")) << "one poll was lost, and the list broken off by us";
}

TEST_F(LineToTheServer, IsFoundAgainThroughTheProxyOfItsRequests)
{
    struct Proxies : QNetworkProxyFactory {
        explicit Proxies(quint16 port)
            : way(QNetworkProxy::HttpProxy, "localhost", port)
        {
        }
        QList<QNetworkProxy> queryProxy(const QNetworkProxyQuery& query) override
        {
            // Only queries tagged https get the proxy. A try to reach the server that asked in
            // another way would be sent directly, and far.test leads nowhere.
            return {query.protocolTag() == "https" ? way : QNetworkProxy(QNetworkProxy::NoProxy)};
        }
        QNetworkProxy way;
    };
    QNetworkProxyFactory::setApplicationProxyFactory(new Proxies(relay.serverPort()));
    RemoteChannel::setTransport(std::make_unique<NetworkTransport>(QUrl("https://far.test/gateway")));
    poll();
    EXPECT_EQ(ended(1), "poll");
    relay.cut();
    poll();
    letPass(10000);
    relay.mend();
    EXPECT_EQ(ended(1, 1), "poll");
    // The factory holds for the whole application, so it must be gone before the relay it points
    // to. Qt owns it and deletes it here.
    QNetworkProxyFactory::setApplicationProxyFactory(nullptr);
}

TEST_F(LineToTheServer, BringsTheNewsOfAPollThatWasGivenUp)
{
    const auto isGivenUp = [this](const auto& call, const std::string& lost) {
        isSlow = true;
        call();
        EXPECT_EQ(ended(1, 16), lost);
        isSlow = false;
        // Guarded pointers, as the connection of the call that was given up may be deleted while
        // the next poll runs.
        QList<QPointer<QSslSocket>> connections;
        for (QSslSocket* connection : server.findChildren<QSslSocket*>())
            connections << connection;
        poll(1);
        EXPECT_EQ(ended(1), "poll") << "it waits for nothing";
        EXPECT_FALSE(arrived.contains("ClientVersion")) << "nor does the server";
        // The test doesn't know which connection carried the lost call, so all that were open then
        // get the held answer.
        for (const auto& connection : connections)
            if (connection) connection->write(heldBack);
        poll();
    };
    isGivenUp([this] { poll(); }, "no poll");
    // The first poll's answer still counts, marked as late, beside that of the poll sent last.
    EXPECT_EQ(ended(2), "late poll, poll");
    isGivenUp([this] { move(); }, "no move");
    EXPECT_EQ(ended(1), "poll") << "a move may have been made anew";
}

TEST_F(LineToTheServer, MayLoseTheLastPollWhichIsThenAskedAnewBesideTheFirst)
{
    isSlow = true;
    // Either may be answered first: the polls alone may be slow.
    for (const bool isFirst : {true, false}) {
        arrived.clear();
        poll(2);
        ASSERT_TRUE(until([&] { return arrived.size() == 1; }, {.speed = 0}));
        // At 14 seconds the poll is still alone; by 16 it has been asked a second time on another
        // connection, and the first is kept.
        letPass(14000);
        EXPECT_EQ(arrived.size(), 1);
        letPass(2000);
        ASSERT_TRUE(until([&] { return arrived.size() == 2; }, {.speed = 0}));
        const auto connections = server.findChildren<QSslSocket*>();
        (isFirst ? connections.first() : connections.last())->write(heldBack);
        // Whichever answer comes first ends the poll, and the other is still handed over as late.
        // Both connections are sent the same held page.
        EXPECT_EQ(ended(1), "poll");
        (isFirst ? connections.last() : connections.first())->write(heldBack);
        EXPECT_EQ(ended(1), "late poll");
    }
}

TEST_F(LineToTheServer, ThatIsAlwaysLateIsGivenMoreTimeUntilItIsQuickAgain)
{
    // Answers a call after 5 seconds, unless it has been given up by then; in that case ended()
    // returns the "no" that is already there.
    const auto endsLate = [this](const auto& call) {
        isSlow = true;
        heldBack.clear();
        call();
        EXPECT_TRUE(until([&] { return !heldBack.isEmpty(); }, {.speed = 0}));
        letPass(5000);
        isSlow = false;
        if (m_ended.isEmpty())
            for (QSslSocket* connection : server.findChildren<QSslSocket*>())
                connection->write(heldBack);
        return ended(1);
    };
    EXPECT_EQ(endsLate([this] { poll(1); }), "poll");
    EXPECT_EQ(endsLate([this] { poll(); }), "poll");
    EXPECT_EQ(endsLate([this] { move(); }), "move");
    poll();
    EXPECT_EQ(ended(1), "poll");
    // The same 5 seconds that the move was granted above are too long now, because one quick poll
    // has come between.
    EXPECT_EQ(endsLate([this] { move(); }), "no move") << "it is sent again soon";
}

TEST_F(LineToTheServer, IsNotLateForTheTimeThatTheDeviceSlept)
{
    isSlow = true;
    // On a slow line, connecting alone takes longer than an answer may.
    for (const double pollMs : {14000, 600000}) {
        arrived.clear();
        poll();
        // The device may fall asleep only when the poll is at the server, so that the whole wait
        // falls between request and answer.
        ASSERT_TRUE(until([&] { return arrived.contains("Gam"); }, {.speed = 0}));
        Scheduler::sleep(pollMs);
        for (QSslSocket* connection : server.findChildren<QSslSocket*>())
            connection->write(heldBack);
        EXPECT_EQ(ended(1), "poll");
        EXPECT_EQ(RemoteChannel::pollMs(), pollMs);
        move();
        ASSERT_TRUE(until([&] { return arrived.contains("MakeMove"); }, {.speed = 0}));
        letPass(5000);
        // A poll of 14 seconds passes for a slow line, so a move still waits after 5. Ten minutes
        // can only have been sleep, and the move is given up as usual.
        EXPECT_EQ(endedSoFar(), pollMs < 600000 ? "" : "no move");
        letPass(20000); // until nobody waits for the line
        endedSoFar();
    }
}

TEST_F(LineToTheServer, ThatIsAlwaysLateIsFoundAgainAfterABreak)
{
    hangsUp = true;
    poll();
    EXPECT_EQ(ended(1), "no poll");
    hangsUp = false;
    isSlow = true;
    poll(1);
    ASSERT_TRUE(until([&] { return !heldBack.isEmpty(); }));
    arrived.clear();
    letPass(7000);
    EXPECT_TRUE(arrived.isEmpty()) << "the first question is still heard";
    // Later requests are answered at once from here on; only the one already waiting needs the
    // held page.
    isSlow = false;
    for (QSslSocket* connection : server.findChildren<QSslSocket*>())
        connection->write(heldBack);
    EXPECT_EQ(ended(1), "poll");
}

TEST_F(LineToTheServer, HasRoomForAMoveBesideAnyNumberOfPictures)
{
    constexpr int Pictures = 8, AtOnce = 6;
    const auto arrives = [&](int requests) {
        return until([&] { return server.requests.size() == requests; });
    };
    QStringList lost;
    // Calls and pictures take turns, so of six requests on the line three are pictures. None of
    // the 16 is ever answered.
    for (int i = 0; i < Pictures; ++i) {
        AvatarService(Responder()).getUserAvatars(i);
        Network::send("GET", QNetworkRequest(relay.address("picture")), {},
                      [&](const Network::Answer& answer) { lost << answer.error; });
    }
    ASSERT_TRUE(arrives(AtOnce));
    poll();
    move();
    buy();
    EXPECT_EQ(ended(3), "move, poll, purchase");

    // Whoever waits for a connection loses none of his time.
    for (int sent = AtOnce; sent < 2 * Pictures; sent += AtOnce) {
        // Only pictures are counted in lost: none before the first six time out, three after it.
        // If waiting for a connection used up time, those still in the queue would be lost
        // together with the first.
        EXPECT_EQ(lost.size(), (sent - AtOnce) / 2);
        letPass(Network::TimeoutMs + 2000);
        // The 3 are the poll, the move and the purchase. The totals are 3 + 12 = 15, then 3 + 16 =
        // 19.
        ASSERT_TRUE(arrives(3 + std::min(sent + AtOnce, 2 * Pictures)));
    }
    EXPECT_TRUE(until([&] { return lost.size() == Pictures; }, {.speed = 16}));
}

TEST_F(LineToTheServer, MayHaveEndedWithoutAWordFromTcp)
{
    // The relay keeps its side open when the server closes, so the client gets no end of the
    // connection from it.
    relay.endsWithTheServer = false;
    buy();
    EXPECT_EQ(ended(1), "purchase");
    for (auto* connection : server.findChildren<QSslSocket*>())
        connection->disconnectFromHost();
    deliverEvents();
    buy();
    EXPECT_EQ(ended(1), "purchase");
    // Two arrivals for two purchases: the second was neither lost on the ended connection nor sent
    // twice.
    EXPECT_EQ(arrived.size(), 2);
}

TEST_F(LineToTheServer, HasRoomForAMoveBesideAnyNumberOfAnswersToStrangers)
{
    constexpr int AtOnce = 6;
    for (int i = 0; i < 100; ++i)
        answerAStranger();
    ASSERT_TRUE(until([&] { return server.requests.size() == AtOnce; }, {.speed = 0}));
    move();
    buy();
    EXPECT_EQ(ended(2), "move, purchase");
    // Six for the messages, whose other 94 are still queued, and one each for the move and the
    // purchase.
    EXPECT_EQ(server.connections, AtOnce + 2);
}

TEST_F(LineToTheServer, LetsNoPurchaseWaitForAnythingElse)
{
    isSlow = true;
    // One more than the six that other calls are allowed at once, and none gets an answer that
    // would free a connection.
    for (int i = 0; i < 7; ++i)
        buy();
    EXPECT_TRUE(until([&] { return server.requests.size() == 7; }, {.speed = 0}));
}

TEST_F(LineToTheServer, IsWaitedForWhileANetworkShowsItsOwnCertificate)
{
    // Without beTrusted() its certificate is refused, so no request leaves the client. The move is
    // therefore sure not to have arrived and may wait.
    WebServer stranger([](const auto&) { return WebServer::ok("<html>Sign in!"); });
    relay.leadTo(stranger.serverPort());
    poll();
    move();
    letPass(60000);
    EXPECT_EQ(endedSoFar(), "");
    EXPECT_TRUE(heard.body(NotifConst::SYSTEM::LINE_LOST));
    EXPECT_TRUE(stranger.requests.isEmpty());

    relay.leadTo(server.serverPort());
    EXPECT_EQ(ended(2, 1), "move, poll");
    EXPECT_EQ(arrived.count("MakeMove"), 1);
    EXPECT_FALSE(heard.body(NotifConst::SYSTEM::LINE_LOST));
}

TEST_F(LineToTheServer, IsWaitedForWhileAFrontTakesRequestsAndHangsUp)
{
    hangsUp = true;
    poll();
    EXPECT_EQ(ended(1), "no poll");
    // After one lost poll the line is known to be bad, so this one waits instead of failing in
    // turn.
    poll(1);
    letPass(60000);
    EXPECT_EQ(endedSoFar(), "");
    EXPECT_TRUE(heard.body(NotifConst::SYSTEM::LINE_LOST));
    hangsUp = false;
    EXPECT_EQ(ended(1, 1), "poll");
}

TEST_F(LineToTheServer, IsWaitedForWhileTheServerTakesRequestsInSilence)
{
    isSlow = true;
    for (const int attempt : {0, 1}) {
        poll(attempt);
        EXPECT_EQ(ended(1, 16), "no poll");
    }
    poll(2);
    move();
    ASSERT_TRUE(until([&] { return arrived.contains("ClientVersion"); }, {.speed = 16}));
    const int before = server.connections;
    const double from = Scheduler::now();
    EXPECT_TRUE(until([&] { return Scheduler::now() - from > 6000; }, {.speed = 16}));
    // Tries go on while the server is silent, but fewer than six new connections may be opened in
    // these 6 seconds.
    EXPECT_LT(server.connections, before + 6) << "it may be out of breath";
    letPass(60000);
    EXPECT_EQ(endedSoFar(), "");
    // Only the two lost polls were sent. The third and the move are held until the server has
    // answered a question of the line's own.
    EXPECT_EQ(arrived.count("Gam"), 2);
    EXPECT_TRUE(heard.body(NotifConst::SYSTEM::LINE_LOST));
    isSlow = false;
    EXPECT_EQ(ended(2, 16), "move, poll");
}

TEST_F(LineToTheServer, IsSparedWhileTheServerIsOverloaded)
{
    instead = WebServer::ok("<html>", "503 Service Unavailable");
    poll();
    EXPECT_EQ(ended(1), "no poll");
    poll(1);
    arrived.clear();
    const double from = Scheduler::now();
    EXPECT_TRUE(until([&] { return Scheduler::now() - from > 30000; }, {.speed = 16}));
    instead = WebServer::ok("<html>", "429 Too Many Requests");
    EXPECT_TRUE(until([&] { return Scheduler::now() - from > 60000; }, {.speed = 16}));
    // Over the 60 seconds this is at most one question every 1.5 seconds on average, and at least
    // one every 12, all on the one connection.
    EXPECT_LE(arrived.size(), 40);
    EXPECT_GE(arrived.size(), 5);
    EXPECT_EQ(server.connections, 1);
    instead = {};
    EXPECT_EQ(ended(1, 1), "poll");
}

TEST_F(LineToTheServer, IsWaitedForWhileOthersAnswerInTheGamesPlace)
{
    for (const QByteArray& answer :
         {WebServer::ok("<html>", "502 Bad Gateway"), WebServer::ok("<html>", "403 Forbidden"),
          WebServer::ok("<html>", "500 Oops"), WebServer::ok("<html>Sign in!"),
          WebServer::ok({}, "302 Found\r\nLocation: /signin")}) {
        SCOPED_TRACE(answer.constData());
        arrived.clear();
        instead = answer;
        poll();
        move();
        // These answers come over a trusted connection, so the move did leave the client. Waiting
        // and sending it again could make it twice.
        EXPECT_EQ(ended(2), "no move, no poll") << "they may have arrived";
        poll(1);
        move();
        letPass(60000);
        EXPECT_EQ(endedSoFar(), "");
        // Just the move that failed; the second is held back until the game itself answers, and
        // then makes the count 2.
        EXPECT_EQ(arrived.count("MakeMove"), 1);
        EXPECT_TRUE(heard.body(NotifConst::SYSTEM::LINE_LOST));

        instead = {};
        EXPECT_EQ(ended(2, 1), "move, poll");
        EXPECT_EQ(arrived.count("MakeMove"), 2);
        EXPECT_FALSE(heard.body(NotifConst::SYSTEM::LINE_LOST));
    }
}
