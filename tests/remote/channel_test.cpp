/*
 * Checks the way of a call from a service through RemoteChannel to a server and back, and the
 * plain HTTP requests beside it. WebServer answers over real sockets with bytes that a handler
 * makes, so those tests wait with until; FakeServer takes calls by their names, and
 * Scheduler::advance lets its answers through. Caller collects what comes back. Many tests are
 * about number as much as content: one outcome for a call, no repeat of what changes something,
 * and no secret in an error text.
 */
#include "remote/bugreportwebservice.h"
#include "remote/httpservice.h"
#include "remote/messages/errormessage.h"
#include "remote/messages/remotingmessage.h"
#include "remote/network.h"
#include "remote/networktransport.h"
#include "remote/records/gameindexdto.h"
#include "remote/records/onlineuserdto.h"
#include "remote/records/usersettingsdto.h"
#include "remote/services/chatservice.h"
#include "remote/services/echoservice.h"
#include "remote/services/gameservice.h"
#include "remote/services/onlineuserservice.h"
#include "remote/services/userservice.h"
#include "remote/webserver.h"
#include "settings/config/coresettings.h"
#include "support/fakeserver.h"
#include "support/fixture.h"

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QSslSocket>

using namespace mj;

namespace {

/// Counts what it hears.
class Caller : public QObject
{
public:
    Responder responder() { return {this, &Caller::onAnswer, &Caller::onFault}; }
    HTTPResponder httpResponder()
    {
        return {this, [this](const HTTPResultLVO& result) { results.append(result); },
                [this](const HTTPFaultLVO& fault) { httpFaults.append(fault); }};
    }
    // Sums all four lists, so a wait ends with whatever comes, success or fault, and a second
    // outcome of one call shows up.
    int heard() const { return int(answers.size() + faults.size() + results.size() + httpFaults.size()); }

    QList<SResult> answers;
    QList<SFault> faults;
    QList<HTTPResultLVO> results;
    QList<HTTPFaultLVO> httpFaults;

private:
    void onAnswer(const SResult& answer) { answers.append(answer); }
    void onFault(const SFault& fault) { faults.append(fault); }
};

/// The gateway's side: a message for each call.
WebServer::Handler gateway(std::function<RecordPtr(const RemotingMessage&)> answer)
{
    // answer is copied into the handler, which the server calls after this function has returned.
    return [=](const WebServer::Request& request) {
        const AmfPacket packet = AmfPacket::decode(request.body);
        const auto message = recordOf<RemotingMessage>(packet.content.toList().value(0));
        // The caller finds its call by this name, the request's own response name with /onResult
        // added. An ErrorMessage goes the same way here, so the channel has to tell a refusal by
        // the message itself.
        return WebServer::ok(
            AmfPacket{packet.response + "/onResult", "null", QVariant::fromValue(answer(*message))}.encode());
    };
}

class Channel : public Fixture
{
protected:
    void use(const WebServer& server)
    {
        RemoteChannel::setTransport(std::make_unique<NetworkTransport>(server.address("gateway")));
    }
    // The transport belongs to the channel and not to the fixture; without this the next test
    // could still call a server that no longer exists.
    ~Channel() override { RemoteChannel::setTransport(nullptr); }

    Caller caller;
};

}

TEST_F(Channel, CarriesACallAndItsAnswer)
{
    QList<QVariantList> arguments;
    WebServer server(gateway([&](const RemotingMessage& message) {
        EXPECT_EQ(message.destination, "fluorine");
        EXPECT_EQ(message.source, "Mahjong.GameServer.Web.FluorineService.Game");
        EXPECT_EQ(message.operation, "Join");
        arguments.append(message.body.toList());
        const auto index = std::make_shared<GameIndexDTO>();
        index->GameId = 7;
        const auto answer = std::make_shared<AcknowledgeMessage>();
        answer->body = FakeServer::result(RecordPtr(index));
        return answer;
    }));
    server.beTrusted();
    // There is no use(server) here: the address has to come from the settings, and the second half
    // of the test changes it there.
    CoreSettings::Config.amfEndpointSecure = server.address("gateway");

    const auto request = std::make_shared<SendLVO>();
    GameService(caller.responder(), request).join("key", 1, 1 << 30);
    ASSERT_TRUE(until([&] { return caller.heard() == 1; }));
    ASSERT_EQ(caller.answers.size(), 1) << caller.faults.first().faultString.toStdString();
    // An AMF3 integer holds 29 bits, so 1 << 30 can't travel as one and arrives as a double of the
    // same value.
    EXPECT_EQ(arguments.first(), (QVariantList{"key", 1, 1073741824.0}));
    EXPECT_EQ(caller.answers[0].data, request);
    EXPECT_TRUE(caller.answers[0].isValid());
    EXPECT_EQ(caller.answers[0].record<GameIndexDTO>()->GameId, 7);

    // The first call has fixed the address.
    CoreSettings::Config.amfEndpointSecure = "https://localhost:1/";
    GameService(caller.responder()).join(QString(), 1, 2);
    ASSERT_TRUE(until([&] { return caller.heard() == 2; }));
    EXPECT_FALSE(arguments[1][0].isValid());
    EXPECT_EQ(server.connections, 2) << "what changes something never meets one that may have ended";
}

TEST_F(Channel, SendsRecordsUnderTheNamesByWhichTheyCame)
{
    const RecordPtr settings = std::make_shared<UserSettingsDTO>();
    const RecordClass& known = RecordRegistry::instance().of(*settings);
    QByteArrayList names;
    WebServer server([&](const WebServer::Request& request) {
        const AmfPacket packet = AmfPacket::decode(request.body);
        names << packet.names.value(&known);
        const auto answer = std::make_shared<AcknowledgeMessage>();
        answer->body = FakeServer::result(settings);
        // The answer tells the full name. From then on the client must use it, so the second
        // request carries Some.Space.UserSettingsDTO where the first had the bare name. That is
        // why the loop waits for each answer before it calls again.
        const WireNames full{{&known, "Some.Space.UserSettingsDTO"}};
        return WebServer::ok(
            AmfPacket{packet.response + "/onResult", "null", QVariant::fromValue<RecordPtr>(answer), full}
                .encode());
    });
    server.beTrusted();
    use(server);
    for (int heard : {1, 2}) {
        UserService(caller.responder()).updateSettings("key", settings);
        ASSERT_TRUE(until([&] { return caller.heard() == heard; }));
    }
    EXPECT_EQ(names, (QByteArrayList{"UserSettingsDTO", "Some.Space.UserSettingsDTO"}));
}

// Qt reads only what it has asked for itself.
TEST_F(Channel, HearsCompressedAnswers)
{
    const auto answer = gateway([](const RemotingMessage&) {
        const auto message = std::make_shared<AcknowledgeMessage>();
        message->body = FakeServer::result("Good morning");
        return message;
    });
    WebServer server([&](const WebServer::Request& request) {
        EXPECT_TRUE(request.headers.contains("deflate")) << request.headers.constData();
        const QByteArray page = answer(request);
        const QByteArray body = page.mid(page.indexOf("\r\n\r\n") + 4);
        // qCompress puts four bytes of length before the zlib stream, and HTTP's deflate is that
        // stream without them. The status text brings the extra header along behind its own line
        // end.
        return WebServer::ok(qCompress(body).mid(4), "200 OK\r\nContent-Encoding: deflate");
    });
    server.beTrusted();
    use(server);
    EchoService(caller.responder()).ping();
    ASSERT_TRUE(until([&] { return caller.heard() == 1; }));
    ASSERT_EQ(caller.answers.size(), 1) << caller.faults.first().faultString.toStdString();
    EXPECT_EQ(caller.answers[0].result(), "Good morning");
}

TEST_F(Channel, TellsNobodyUnknown)
{
    WebServer server([](const WebServer::Request&) { return WebServer::ok({}); });
    // Without server.beTrusted() the connection must fail before a request is written: the caller
    // hears a fault and server.requests stays empty.
    use(server);
    GameService(caller.responder()).join("key", 1, 2);
    ASSERT_TRUE(until([&] { return caller.heard() == 1; }));
    EXPECT_EQ(caller.faults.size(), 1);

    RemoteChannel::setTransport(std::make_unique<NetworkTransport>(QUrl("http://localhost:1/")));
    GameService(caller.responder()).join("key", 1, 2);
    // A fault that came at once would run the caller's code in the middle of its own call to join.
    EXPECT_EQ(caller.heard(), 1) << "never before the call has returned";
    ASSERT_TRUE(until([&] { return caller.heard() == 2; }));
    EXPECT_EQ(caller.faults.size(), 2);
    EXPECT_TRUE(server.requests.isEmpty());
}

TEST_F(Channel, EndsEveryFailureInOneFault)
{
    const auto refusal = gateway([](const RemotingMessage& message) {
        const auto error = std::make_shared<ErrorMessage>();
        error->faultCode = "Server.Processing";
        // The refusal repeats the first argument, the session key, which must not get into the
        // text of the fault.
        error->faultString = "no session " + message.body.toList().value(0).toString();
        error->faultDetail = error->faultString;
        return error;
    });
    const struct {
        const char* what;
        WebServer::Handler answer;
    } cases[] = {
        {"the gateway refuses", refusal},
        {"an error page", [](const auto&) { return WebServer::ok("<html>", "500 Oops"); }},
        {"garbage", [](const auto&) { return WebServer::ok("\0\3\0\0\0\1rubbish"); }},
        {"long garbage", [](const auto&) { return WebServer::ok(QByteArray(100000, '\0')); }},
        {"nothing", [](const auto&) { return WebServer::ok({}); }},
        {"another address",
         [](const auto&) {
             return QByteArray("HTTP/1.1 307 Go\r\nLocation: /x\r\nContent-Length: 0\r\n\r\n");
         }},
        {"hung up", [](const auto&) { return QByteArray("hang up"); }},
        {"silence", [](const auto&) { return QByteArray(); }},
    };
    for (const auto& [what, answer] : cases) {
        SCOPED_TRACE(what);
        WebServer server(answer);
        server.beTrusted();
        use(server);
        // Hides the fixture's caller, so that the counts begin at 0 in each round.
        Caller caller;
        const auto request = std::make_shared<SendLVO>();
        GameService(caller.responder(), request).join("s3cret", 1, 2);
        ASSERT_TRUE(until([&] { return !server.requests.isEmpty(); }));
        // Silence alone needs the clock moved. The request has to be there first, or the time
        // would run out while still connecting.
        if (QString(what) == "silence") Scheduler::advance(Network::TimeoutMs);
        ASSERT_TRUE(until([&] { return caller.heard() > 0; }));
        // Room for a second fault: a time limit that still ran after the first outcome would make
        // itself heard here.
        Scheduler::advance(2 * Network::TimeoutMs);
        QCoreApplication::processEvents();
        ASSERT_EQ(caller.faults.size(), 1);
        EXPECT_EQ(caller.heard(), 1);
        EXPECT_EQ(caller.faults[0].data, request);
        EXPECT_FALSE(caller.faults[0].faultString.isEmpty());
        EXPECT_FALSE(caller.faults[0].faultString.contains("s3cret"));
    }
}

TEST_F(Channel, SendsAgainOnlyWhatChangesNothing)
{
    WebServer server([](const auto&) { return QByteArray("hang up"); });
    server.beTrusted();
    // Counts how often a call reaches a server that hangs up each time. server.requests still
    // holds the requests of earlier calls, so they are told apart by the method's name in the
    // body.
    const auto timesSent = [&](const char* method, const auto& call) {
        use(server);
        call();
        EXPECT_TRUE(until([&] { return !std::exchange(caller.faults, {}).isEmpty(); }));
        return std::ranges::count_if(server.requests,
                                     [=](const auto& request) { return request.body.contains(method); });
    };
    const auto buy = [&] { UserService(caller.responder()).purchaseChips("key", 5); };
    const auto move = [&] { GameService(caller.responder()).makeMove("key", 1, 2, "a", 3, 4); };
    const auto poll = [&] { ChatService(caller.responder()).cgm("key", 1, 0); };
    const auto look = [&] { UserService(caller.responder()).getInfo("key"); };
    EXPECT_EQ(timesSent("PurchaseChips", buy), 1);
    EXPECT_EQ(timesSent("MakeMove", move), 1);
    EXPECT_EQ(timesSent("Cgm", poll), 1) << "the news of the first answer would be lost unnoticed";
    EXPECT_GT(timesSent("GetInfo", look), 1);
}

TEST_F(Channel, GivesThePollMoreTimeWithEachAttempt)
{
    int polls = 0;
    const auto answer = gateway([](const auto&) { return std::make_shared<AcknowledgeMessage>(); });
    WebServer server([&](const WebServer::Request& request) {
        // A request with ClientVersion may come besides the polls. It is answered and not counted,
        // so that it is the poll that runs into its deadline.
        const bool isPoll = !request.body.contains("ClientVersion");
        polls += isPoll;
        return isPoll ? QByteArray() : answer(request);
    });
    server.beTrusted();
    use(server);
    int attempt = 0;
    for (const int deadline : {4000, 8000, 30000}) {
        // The attempt in SendLVO chooses the deadline: 0 gives 4 s, 1 gives 8 s and 2 gives 30 s.
        GameService(caller.responder(), std::make_shared<SendLVO>(attempt)).gam("key", 1, 2, 0, 0, 0);
        // Speed 0 holds the clock still until the poll has arrived, so that the deadline is
        // measured nearly in full.
        ASSERT_TRUE(until([&] { return polls > attempt; }, {.speed = 0}));
        const double from = Scheduler::now();
        EXPECT_TRUE(until([&] { return caller.heard() > attempt; }, {.speed = 16}));
        EXPECT_NEAR(Scheduler::now() - from, deadline, 1000);
        EXPECT_EQ(caller.faults.size(), ++attempt);
    }
}

TEST_F(Channel, HearsAnAnswerThatComesWhenTheDeviceWakes)
{
    WebServer server([](const auto&) { return QByteArray(); });
    server.beTrusted();
    std::optional<Network::Answer> answer;
    Network::send("GET", QNetworkRequest(server.address()), {},
                  [&](const Network::Answer& heard) { answer = heard; });
    ASSERT_TRUE(until([&] { return !server.requests.isEmpty(); }));
    // Ten minutes of sleep must not end the request, nor may the second that passes after waking.
    Scheduler::sleep(600000);
    Scheduler::advance(1000);
    // The handler sent nothing, so the answer is written by hand on the open connection, which is
    // there once the request has arrived.
    server.findChild<QSslSocket*>()->write(WebServer::ok("Good morning"));
    ASSERT_TRUE(until([&] { return answer.has_value(); }));
    EXPECT_EQ(answer->body, "Good morning");
}

TEST_F(Channel, EndsAnAnswerThatTrickles)
{
    // The head promises 999999 bytes, so the answer stays unfinished while single bytes follow.
    WebServer server(
        [](const auto&) { return QByteArray("HTTP/1.1 200 OK\r\nContent-Length: 999999\r\n\r\n"); });
    server.beTrusted();
    QString error;
    qint64 received = 0;
    Network::send(
        "GET", QNetworkRequest(server.address()), {},
        [&](const Network::Answer& answer) { error = answer.error; },
        [&](qint64 bytes, qint64) { received = bytes; }, {.deadlineMs = 30000});
    ASSERT_TRUE(until([&] { return !server.requests.isEmpty(); }));
    // Three waits of 10 s together reach the deadline of 30 s. A byte arrives before each, so a
    // limit on silence alone wouldn't end the answer: the deadline must count from the start.
    for (const int wait : {10000, 10000, 10000}) {
        ASSERT_TRUE(error.isNull());
        const qint64 before = received;
        // Qt tells of progress only now and then.
        ASSERT_TRUE(until([&] {
            server.findChild<QSslSocket*>()->write("x");
            return received > before;
        }));
        Scheduler::advance(wait);
    }
    QCoreApplication::processEvents();
    EXPECT_EQ(error, "no answer in time");
}

TEST_F(Channel, BreaksOffAnAnswerThatIsTooLong)
{
    WebServer server([](const auto&) {
        return "HTTP/1.1 200 OK\r\nContent-Length: 999999\r\n\r\n" + QByteArray(500, 'x');
    });
    server.beTrusted();
    QString error;
    const auto arrived = [&](const Network::Answer& answer) { error = answer.error; };
    Network::send("GET", QNetworkRequest(server.address()), {}, arrived, {}, {.mostBytes = 1000});
    ASSERT_TRUE(until([&] { return !server.requests.isEmpty(); }));
    // Qt tells of progress only now and then.
    ASSERT_TRUE(until([&] {
        // Nothing is written after the error, as the connection may be gone by then and findChild
        // would give null.
        if (error.isNull()) server.findChild<QSslSocket*>()->write("x");
        return !error.isNull();
    }));
    EXPECT_TRUE(error.contains("OperationCanceledError")) << qPrintable(error);
}

TEST_F(Channel, MasksShortArgumentsAsWholeWordsOnly)
{
    WebServer server(gateway([](const RemotingMessage&) {
        const auto error = std::make_shared<ErrorMessage>();
        error->faultCode = "Server";
        error->faultString = "no suitable method for (s3cret, e)";
        return error;
    }));
    server.beTrusted();
    use(server);
    GameService(caller.responder()).ownerDrop("s3cret", 1, 2, "e");
    ASSERT_TRUE(until([&] { return caller.faults.size() == 1; }));
    // The argument e is masked where it stands alone, but the e in suitable and method stays, or
    // the message couldn't be read. The fault's code is put before its text.
    EXPECT_EQ(caller.faults[0].faultString, "Server: no suitable method for (..., ...)");
}

TEST_F(Channel, HttpTakesNoBodyElsewhere)
{
    // Both codes ask for the same method and body at the new address, which would carry the sid
    // there. One request and one fault show that the service doesn't follow.
    for (const QByteArray status : {"307", "308"}) {
        WebServer server(
            [&](const auto&) { return WebServer::ok("Moved", status + " Go\r\nLocation: /elsewhere"); });
        server.beTrusted();
        Caller caller;
        HTTPService form(caller.httpResponder());
        form.url = server.address();
        form.data = QVariantMap{{"sid", "s3cret"}};
        form.load();
        ASSERT_TRUE(until([&] { return caller.heard() == 1; }));
        EXPECT_EQ(caller.httpFaults.size(), 1);
        EXPECT_EQ(server.requests.size(), 1);
    }
}

TEST_F(Channel, DropsWhatNobodyWaitsFor)
{
    FakeServer server;
    server.on("Game.Join", [](const QVariantList&) { return FakeServer::error(1100); });

    bool isHeard = false;
    auto receiver = std::make_unique<QObject>();
    const auto hear = [&](const auto&) { isHeard = true; };
    GameService({receiver.get(), hear, hear}).join("key", 1, 2);
    GameService(Responder()).join("key", 1, 2);
    // The receiver goes before the answers are let through, so hear must not run. The call had
    // been made and still counts, as does the one without a receiver.
    receiver.reset();
    Scheduler::advance(0);
    EXPECT_EQ(server.count("Game.Join"), 2);
    EXPECT_FALSE(isHeard);

    GameService(caller.responder()).join("key", 1, 2);
    Scheduler::advance(0);
    // An error from the game is an answer that isn't valid, not a fault.
    ASSERT_EQ(caller.answers.size(), 1);
    EXPECT_EQ(caller.answers[0].toString(),
              "isValid=false, error=1100|null, data=null, response=[ServerResponseDTO]");
}

TEST_F(Channel, ReadsALongAnswerBesideTheUiThread)
{
    FakeServer server;
    server.on("OnlineUser.GetAll", [](const QVariantList&) {
        const auto player = std::make_shared<OnlineUserDTO>();
        // Makes the answer so long that it is read on another thread, which is why nothing has
        // been heard right after advance(0).
        player->Mood = QString(100000, 'x');
        player->Guild = std::make_shared<GuildDTO>();
        return FakeServer::result(QList{player});
    });
    bool isHeard = false;
    auto receiver = std::make_unique<QObject>();
    const auto hear = [&](const auto&) { isHeard = true; };
    OnlineUserService({receiver.get(), hear, hear}).getAll("key", -1);
    OnlineUserService(caller.responder()).getAll("key", -1);
    Scheduler::advance(0);
    // This receiver goes while its answer is being read; the other caller must still get his.
    receiver.reset();
    EXPECT_EQ(caller.heard(), 0);
    ASSERT_TRUE(until([&] { return caller.heard() > 0; }));
    ASSERT_EQ(caller.answers.size(), 1);
    EXPECT_GT(RemoteChannel::answerBytes(), 100000);
    const auto players = caller.answers[0].records<OnlineUserDTO>();
    ASSERT_TRUE(players.value(0) && players[0]->Guild);
    // A QObject belongs to the thread that made it, so the records have to be handed over to this
    // one, with nested ones such as Guild.
    EXPECT_EQ(players[0]->thread(), QThread::currentThread());
    EXPECT_EQ(players[0]->Guild->thread(), QThread::currentThread());
    EXPECT_FALSE(isHeard);
}

TEST_F(Channel, KeepsTheSessionKeyOutOfTheServersErrors)
{
    const QString key = "0123456789abcdef";
    FakeServer server;
    server.on("Game.Join", [&](const QVariantList&) { return FakeServer::error(5, "No session " + key); });
    // The second key differs by its dash from the one in the error, which must be masked even so.
    for (const QString& sent : {key, '-' + key})
        GameService(caller.responder()).join(sent, 1, 2);
    Scheduler::advance(0);
    ASSERT_EQ(caller.answers.size(), 2);
    for (const SResult& answer : caller.answers)
        EXPECT_EQ(answer.error()->message(), "No session ...");
}

TEST_F(Channel, AReceiverMayDropItselfWhileItHears)
{
    // Gives up its last owner outside the channel while it hears. The responder gets a bare
    // pointer, so enable_shared_from_this is the way to hold the object during the call.
    struct Proxy : QObject, std::enable_shared_from_this<Proxy> {
        std::function<void()> drop;
        int* after = nullptr;
        void hear(const SResult&)
        {
            drop();
            // Reads a member after drop, which works only if the channel still holds the proxy.
            ++*after;
        }
        void miss(const SFault&) {}
    };
    FakeServer server;
    int after = 0;
    auto proxy = std::make_shared<Proxy>();
    proxy->after = &after;
    proxy->drop = [&] { proxy.reset(); };
    GameService({proxy.get(), &Proxy::hear, &Proxy::miss}).join("key", 1, 2);
    Scheduler::advance(0);
    EXPECT_EQ(after, 1);
    EXPECT_FALSE(proxy);
}

TEST_F(Channel, HttpGivesBodiesAndHidesQueries)
{
    WebServer server([](const WebServer::Request& request) {
        // An empty 404 and an HTML page end as faults, but a 400 with a JSON body comes as a
        // result, so that the caller can read the reason.
        if (request.line.contains("/empty")) return WebServer::ok({}, "404 No");
        if (request.line.contains("/page")) return WebServer::ok("<html>", "500 Oops");
        if (request.line.contains("/bad")) return WebServer::ok("{\"why\": 5}", "400 Oops");
        return WebServer::ok(request.body + "!");
    });
    server.beTrusted();

    HTTPService form(caller.httpResponder());
    form.url = server.address("form");
    // QVariantMap is sorted by key, so the order in the body is fixed. Names and values are
    // encoded: the & in 1&2 becomes %26 and doesn't begin a new field.
    form.data = QVariantMap{{"a b", "1&2"}, {"c", 3}};
    form.requestData = 5;
    form.load();
    ASSERT_TRUE(until([&] { return caller.results.size() == 1; }));
    EXPECT_EQ(caller.results[0].result, "a%20b=1%262&c=3!");
    EXPECT_EQ(caller.results[0].requestData, 5);
    form.url = server.address("bad");
    form.load();
    ASSERT_TRUE(until([&] { return caller.results.size() == 2; }));
    EXPECT_EQ(caller.results[1].result, "{\"why\": 5}") << "the service explains itself";

    // Two pages that end in an error, an address with a scheme of its own and a text that is no
    // address. Each gives a fault without the password, while requestData brings the address back
    // unchanged.
    for (const QString& address : {server.address("empty?name=Ann%20Lee&password=s3cret"),
                                   server.address("page"), QString("nowhere:?sig=s3cret"), QString("::")}) {
        HTTPService get(caller.httpResponder());
        get.url = address;
        get.method = "GET";
        get.requestData = address;
        get.load();
        ASSERT_TRUE(until([&] { return !caller.httpFaults.isEmpty(); })) << address.toStdString();
        const HTTPFaultLVO fault = caller.httpFaults.takeFirst();
        EXPECT_TRUE(fault.faultMessage.startsWith("IOError: ")) << fault.faultMessage.toStdString();
        EXPECT_FALSE(fault.faultMessage.contains("s3cret")) << fault.faultMessage.toStdString();
        EXPECT_EQ(fault.requestData, address);
    }
}

TEST_F(Channel, HttpTellsWhenARequestMayHaveHadItsEffectUnheard)
{
    int hangUps = 0;
    // Hangs up while hangUps is above 0. It falls with every request, below 0 as well, so it is
    // set anew before a round that needs it.
    WebServer server([&](const auto&) { return hangUps-- > 0 ? "hang up" : WebServer::ok("taken"); });
    server.beTrusted();
    const auto ask = [&] {
        HTTPService get(caller.httpResponder());
        get.url = server.address();
        get.method = "GET";
        get.load();
        // Waits for exactly one outcome in all lists, so it has to be taken out before ask is
        // called again.
        return until([&] { return caller.heard() == 1; });
    };
    ASSERT_TRUE(ask());
    EXPECT_FALSE(caller.results.takeFirst().mayHaveActedBefore);
    // The first sending is hung up on and the repeat is answered. The server may have acted on
    // both, and the flag tells the caller so.
    hangUps = 1;
    ASSERT_TRUE(ask());
    EXPECT_TRUE(caller.results.takeFirst().mayHaveActedBefore);
    hangUps = 100;
    ASSERT_TRUE(ask());
    EXPECT_TRUE(caller.httpFaults.takeFirst().mayHaveActedBefore);
}

TEST_F(Channel, BugReportArrivesUnchanged)
{
    WebServer* self = nullptr;
    WebServer server([&](const WebServer::Request& request) {
        // The POST is the report itself; another request gets the description that says where and
        // how to send it.
        if (request.line.startsWith("POST"))
            return WebServer::ok("<x><Error><Id>5</Id><Message>no</Message></Error></x>");
        // The operation Other comes first with another soapAction, so Send has to be found by its
        // name. %1 becomes the server's own address, which the handler knows through self, set
        // once the server is built.
        return WebServer::ok(
            QString(R"(<definitions xmlns="http://schemas.xmlsoap.org/wsdl/" targetNamespace="urn:bugs"
            xmlns:soap="http://schemas.xmlsoap.org/wsdl/soap/"><binding><operation name="Other"><soap:operation
            soapAction="urn:no"/></operation><operation name="Send"><soap:operation soapAction="urn:bugs/Send"/></operation>
            </binding><service><port><soap:address location="%1"/></port></service></definitions>)")
                .arg(self->address("report").replace("https:", "http:"))
                .toUtf8());
    });
    self = &server;
    server.beTrusted();
    // This address and the one in the description begin with http:, and the report must still
    // arrive at a server that speaks https.
    CoreSettings::Config.Root = server.address().replace("https:", "http:");

    // The message is escaped and the trace goes into CDATA. There ]]> would end the section, so it
    // is split between two sections, and the control character, which XML 1.0 doesn't allow, is
    // left out.
    BugReportWebService(caller.responder()).Send("key", "1 < 2 & \"3\"", "a ]]> b\x01");
    ASSERT_TRUE(until([&] { return caller.heard() == 1; }));
    ASSERT_EQ(caller.answers.size(), 1) << caller.faults.first().faultString.toStdString();
    EXPECT_EQ(caller.answers[0].error()->toString(), "5|no");
    const WebServer::Request sent = server.requests.last();
    EXPECT_TRUE(sent.line.startsWith("POST /report "));
    EXPECT_TRUE(sent.headers.contains("\"urn:bugs/Send\""));
    EXPECT_TRUE(sent.body.contains("<Send xmlns=\"urn:bugs\"><sessionKey>key</sessionKey>"
                                   "<message>1 &lt; 2 &amp; &quot;3&quot;</message>"
                                   "<flashTrace><![CDATA[a ]]]]><![CDATA[> b]]></flashTrace></Send>"))
        << sent.body.constData();
}
