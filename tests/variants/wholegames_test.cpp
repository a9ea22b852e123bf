#include "fingers.h"
#include "tablecheck.h"

#include "account/login/login.h"
#include "base/log.h"
#include "bus/applicationfacade.h"
#include "models/requests/qelerrormessage.h"
#include "play/controller/gameviewactions.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/events.h"
#include "shell/mobileapp.h"
#include "shell/rooms.h"
#include "shell/startupcommand.h"
#include "support/fixture.h"
#include "support/heard.h"
#include "support/steppedserver.h"
#include "variants/leaves.h"

#include <QRandomGenerator>

using namespace mj;

namespace {

enum class Role { Player, Spectator, PlayerOnABadLine, PlayerToldNonsense };

struct Evening {
    const VariantRules* rules;
    Role role;
};

QString nameOf(const Evening& evening)
{
    const char* const roles[] = {"player", "spectator", "faults", "nonsense"};
    return QString(evening.rules->label) + '_' + roles[int(evening.role)];
}

/// Keeps the client's errors, and its last messages for the report of a failure.
class Witness : public LogTarget
{
public:
    void write(const LogLine& line) override
    {
        if (line.level >= LogLevel::Error) errors << line.category + ": " + line.message;
        if (!secret.isEmpty() && line.message.contains(secret))
            ADD_FAILURE() << "The session key is logged by " << qPrintable(line.category);
        if (line.category != "MessageQueue" || line.level != LogLevel::Info) return;
        played << line.message.section("|| ", 1);
        if (played.size() > 25) played.removeFirst();
    }
    QString secret;
    QStringList errors;
    QStringList played;
};

/// The whole client, without a window, plays whole games against the local server. Again and again the
/// computers hold still until the client has shown everything; then its table must be the server's, and it
/// must ask for just what the server waits for. At such moments it may also be thrown out and come back.
class WholeGames : public Fixture, public testing::WithParamInterface<Evening>
{
protected:
    static constexpr double StepMs = 50;
    static constexpr int LongestWaitMs = 60000;

    void signIn()
    {
        registerRooms();
        m_application = std::make_unique<MobileApp>();
        Notifier::facade().bindCommand<StartupCommand>(ApplicationFacade::STARTUP);
        m_application->start();
        Login* login = nullptr;
        ASSERT_TRUE(until(
            [&] {
                login = qobject_cast<Login*>(m_application->navigator()->activeView());
                return login && login->isPanelOpen() && !login->isProcessing();
            },
            {.speed = 20}));
        login->tiName()->setText("Ann");
        login->tiPassword()->setText("secret");
        login->submitLogin();
        ASSERT_TRUE(until([] { return Notifier::facade().hasProxy(GameProxy::NAME); }, {.speed = 20}));
        pass(1000);
        // The start-up has added the console.
        if (!qEnvironmentVariableIsSet("MAHJONG_LOG")) Log::removeAllTargets();
        witness->secret = Notifier::need<UserProxy>()->sessionKey();
        Log::addTarget(witness);
    }

    /// Gives the number of deals. Throws a Failure at the first thing that is wrong.
    int playGame(int seed, int seconds)
    {
        m_chance.seed(quint32(seed * 1000 + GetParam().rules->gameType * 4 + int(GetParam().role)));
        m_server.setLatency(m_chance.bounded(300));
        m_server.order(QString("seed=%1&pace=%2&pause=%3&silent=")
                           .arg(m_chance.bounded(1 << 30))
                           .arg(m_chance.bounded(3) * 300)
                           .arg(seed % 2 ? 15000 : 3000));
        if (!isSpectator()) m_server.order("seat=" + server::windLetter(m_chance.bounded(3)));
        m_id = m_server.openTable(GetParam().rules->gameType, {{"RoundsCount", 1},
                                                               {"PlayTimeSec", seconds},
                                                               {"TimeLimit", 20},
                                                               {"EnableAutoPass", seed % 4 != 3},
                                                               {"ShowWinHandOnly", seed % 3 == 2},
                                                               {"DeclarePoints", seed % 5 == 4 ? 2 : 0}});
        if (seed % 6 == 5) table().change({{"Flowers", false}});
        Heard trouble({NotifConst::ERRORS::ERROR, NotifConst::ERRORS::EXCEPTION,
                       NotifConst::ERRORS::DISCONNECT, NotifConst::COMMAND::SEND_BUG_REPORT_HIDDEN,
                       NotifConst::MODEL::GAME::MAKE_MOVE_FAILED});
        enter();
        waitFor("the table to fill", [&] { return table().freeSeats() == 0 && controller(); });
        if (!isSpectator()) games().start(0, m_id);
        waitFor("the start", [&] { return table().match(); });

        for (bool isLastLook = false; !isLastLook;) {
            isLastLook = match().isOver();
            letRun(m_chance.bounded(2500));
            look(trouble);
            if (!match().isOver() && m_chance.bounded(isOpening() ? 4 : 12) == 0) {
                throwOut(trouble);
                letRun(m_chance.bounded(2) * m_chance.bounded(4000));
                if (match().isOver()) break;
                ++entries;
                enter();
                look(trouble);
            }
            // Now and then he lets his time run out.
            if (isAwaited() && m_chance.bounded(80) == 0)
                dawdle();
            else if (isAwaited())
                fingers().move();
        }
        const int deals = match().dealNumber();
        leave();
        return deals;
    }

    const std::shared_ptr<Witness> witness = std::make_shared<Witness>();
    int looks = 0, entries = 0;

private:
    static GameProxy& games() { return *Notifier::need<GameProxy>(); }
    QelGameMediator* controller() const
    {
        return Notifier::facade().getMediator<QelGameMediator>(GetParam().rules->controller).get();
    }
    server::Table& table() { return m_server.table(m_id); }
    const server::Match& match() { return m_server.match(m_id); }
    Fingers fingers() { return {*controller(), match().play(), m_server.seatOf(m_id, m_ann.id()), m_chance}; }
    bool isSpectator() const { return GetParam().role == Role::Spectator; }
    bool hasFaults() const { return GetParam().role == Role::PlayerOnABadLine; }
    bool isAwaited() { return !isSpectator() && m_server.awaits(m_id, m_ann.id()); }
    bool isOpening() { return match().board().isFirstMove(); }

    template <class Test>
    void waitFor(const QString& what, Test isSo, int mostMs = LongestWaitMs)
    {
        for (int ms = 0; !isSo(); ms += int(StepMs)) {
            if (ms > mostMs) throw Failure("waited in vain for " + what);
            pass(StepMs);
        }
    }
    void enter() { isSpectator() ? games().watch(0, m_id) : games().join(0, m_id); }
    void leave()
    {
        pass(m_chance.bounded(15000));
        if (controller())
            controller()->_qelGameGUI->dispatch(ActionEvent(ActionEvent::ACTION, GameViewAction::LEAVE_GAME));
        else
            games().leave(0, m_id);
        waitFor("him to have left", [&] { return !controller() && !table().has(m_ann); });
    }

    bool hasHeardAll()
    {
        return controller() && controller()->currentDealNumber() == match().dealNumber() &&
               !controller()->makingMove() &&
               table().messagesAfter(games().messageID(), m_ann.id()).isEmpty();
    }
    bool hasShownAll()
    {
        return hasHeardAll() && controller()->movesArray().isEmpty() && !controller()->processMovesPaused() &&
               !controller()->isActiveStartGameTimer();
    }

    /// For what the server waits for, and not for something before it that is still on the screen.
    bool isPrompted()
    {
        if (!isAwaited() || !hasHeardAll()) return false;
        const bool isShown = match().board().state == Enum::DealState::PLAYING
                                 ? controller()->processMovePeek() >= controller()->moveNowPeek()
                                 : hasShownAll();
        return isShown && fingers().promptFault().isEmpty();
    }

    /// The computers play, and he moves as soon as his client lets him.
    void letRun(int duration)
    {
        m_server.order("silent=");
        if (hasFaults() && m_chance.bounded(3) == 0) spoilACall();
        for (int ms = 0; ms < duration; ms += int(StepMs)) {
            pass(StepMs);
            if (isPrompted() && m_chance.bounded(4) == 0) fingers().move();
        }
        m_server.order("silent=e s w n");
    }
    void spoilACall()
    {
        const char* const calls[] = {
            "Gam",          "Gam",          "MakeMove",       "MakeMove",          "GameSnapshot",
            "GetGameState", "DealSnapshot", "GetTotalPoints", "ChangeAutoPassMode"};
        const char* const kinds[] = {"drop", "delay", "garbage"};
        const QString call = QString("Game.") + calls[m_chance.bounded(int(std::size(calls)))];
        // Three failures in a row end the session.
        const int made = int(m_server.calls().count(call));
        if (m_spoiledAt.contains(call) && made < m_spoiledAt[call] + 3) return;
        m_spoiledAt[call] = made;
        m_server.fault(call, kinds[m_chance.bounded(3)]);
    }
    /// The server has his seat still. Nothing of what the client went through may stay with it.
    void throwOut(Heard& trouble)
    {
        if (GetParam().role == Role::PlayerToldNonsense) {
            for (int i = 0; i < 40; ++i)
                tellNonsense();
            pass(m_chance.bounded(8000));
        }
        if (hasFaults() && m_chance.bounded(2) == 0) {
            m_server.fault("Game.Gam", "error");
            waitFor("the refused poll to end the game", [&] { return !controller(); });
        } else {
            Notifier::notify(NotifConst::COMMAND::GAMES::EXIT_GAME, {});
        }
        if (GetParam().role != Role::PlayerToldNonsense && !hasFaults()) return;
        pass(2000);
        trouble.take();
        witness->errors.clear();
    }
    void tellNonsense()
    {
        const QString texts[] = {{},        "",
                                 "15",      "215",
                                 "101",     "101^101^101^101^101",
                                 "-7",      "99999999999",
                                 "415",     "61^^x",
                                 "81",      "54",
                                 "e",       "x|y|z",
                                 "|",       "kong",
                                 "mahjong", "start",
                                 "6666",    "pass|chow|mahjong"};
        const int users[] = {0,           m_ann.id(), m_ann.id(), m_server.userAt(m_id, m_chance.bounded(3)),
                             -m_ann.id(), 4711};
        table().stream().postTo(m_ann.id(), m_chance.bounded(94),
                                users[m_chance.bounded(int(std::size(users)))],
                                texts[m_chance.bounded(int(std::size(texts)))]);
    }
    bool showsThePoints()
    {
        const auto shown = [&](const auto& total) {
            return std::any_of(games().points().begin(), games().points().end(), [&](const auto& entry) {
                return entry->UserId == total->UserId && entry->Points == total->Points;
            });
        };
        const auto totals = match().totalPoints();
        return std::all_of(totals.begin(), totals.end(), [&](const auto& total) {
            return shown(total) || (games().points().isEmpty() && total->Points == 0);
        });
    }
    void dawdle()
    {
        const int question = match().board().question;
        waitFor(
            "the time-out", [&] { return !isAwaited() || match().board().question != question; },
            2 * LongestWaitMs);
    }

    void look(Heard& trouble)
    {
        waitFor("the client to show everything", [&] { return hasShownAll(); });
        if (!hasFaults())
            waitFor(
                "the right points", [&] { return hasShownAll() && showsThePoints(); }, 10000);
        ++looks;
        QStringList faults = differences(*controller()->gameTable, games(), match(), m_ann.id());
        if (!isSpectator()) faults << fingers().promptFault();
        if (trouble.has(NotifConst::ERRORS::ERROR))
            faults << trouble.body(NotifConst::ERRORS::ERROR).message();
        if (trouble.has(NotifConst::ERRORS::EXCEPTION))
            faults << trouble.body(NotifConst::ERRORS::EXCEPTION).message();
        const QString notified = QString::fromStdString(trouble.take());
        const QStringList logged = std::exchange(witness->errors, {});
        if (!hasFaults()) faults << notified << logged;
        faults.removeAll(QString());
        if (!faults.isEmpty())
            throw Failure(
                QString("deal %1, state %2: ").arg(match().dealNumber()).arg(match().board().state) +
                faults.join("\n  "));
    }

    SteppedServer m_server;
    server::User& m_ann = m_server.signUp("Ann");
    std::unique_ptr<MobileApp> m_application;
    QRandomGenerator m_chance;
    QHash<QString, int> m_spoiledAt;
    int m_id = 0;
};

std::vector<Evening> evenings()
{
    using namespace Variants;
    const VariantRules* const nine[] = {&HK, &TW, &EC, &WS, &CO, &AM, &RCR, &JM, &SM};
    std::vector<Evening> all;
    // Under the sanitizers a game takes seconds: ./test plays every variant, and the other roles in a few.
    if (!qEnvironmentVariableIsSet("MAHJONG_SOAK")) {
        all = {{&HK, Role::Spectator},
               {&AM, Role::Spectator},
               {&SM, Role::Spectator},
               {&CO, Role::PlayerOnABadLine},
               {&RCR, Role::PlayerToldNonsense}};
        for (const VariantRules* rules : nine)
            all.push_back({rules, Role::Player});
        return all;
    }
    for (const VariantRules* rules : nine)
        for (const Role role :
             {Role::Player, Role::Spectator, Role::PlayerOnABadLine, Role::PlayerToldNonsense})
            all.push_back({rules, role});
    return all;
}

}

TEST_P(WholeGames, KeepTheTableEqualToTheServers)
{
    // A deal takes the client as long as fifty take the server.
    const int wanted = std::max(1, qEnvironmentVariableIntValue("MAHJONG_SOAK") / 50);
    const bool isLong = qEnvironmentVariableIsSet("MAHJONG_SOAK");
    ASSERT_NO_FATAL_FAILURE(signIn());
    if (GetParam().role == Role::PlayerToldNonsense) Log::watchCaught([](const QString&) {});
    int deals = 0;
    for (int seed = std::max(1, qEnvironmentVariableIntValue("MAHJONG_SEED")); deals < wanted; ++seed) {
        try {
            deals += playGame(seed, isLong ? 600 : 90);
        } catch (const std::exception& e) {
            FAIL() << "MAHJONG_SEED=" << seed << ": " << e.what() << "\nafter\n"
                   << witness->played.join('\n').toStdString();
        }
    }
    if (isLong)
        std::printf("soak: client %-13s %d deals, compared %d times, entered %d times\n",
                    qPrintable(nameOf(GetParam())), deals, looks, entries);
}

INSTANTIATE_TEST_SUITE_P(Variants, WholeGames, testing::ValuesIn(evenings()),
                         [](const auto& info) { return nameOf(info.param).toStdString(); });
