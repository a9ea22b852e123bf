#include "tablecheck.h"
#include "wholeclient.h"

#include "models/requests/qelerrormessage.h"
#include "session/user/userproxy.h"
#include "support/heard.h"
#include "variants/leaves.h"

using namespace mj;

namespace {

enum class Role { Player, Spectator, PlayerOnABadLine, PlayerToldNonsense, PlayerAtAStrangeServer };

struct Sitting {
    const VariantRules* rules;
    Role role;
};

QString nameOf(const Sitting& sitting)
{
    const char* const roles[] = {"player", "spectator", "faults", "nonsense", "strange"};
    return QString(sitting.rules->label) + '_' + roles[int(sitting.role)];
}

/// The whole client, without a window, plays whole games against the local server. Again and again the
/// computers hold still until the client has shown everything; then its table must be the server's, and it
/// must ask for just what the server waits for. At such moments it may also be thrown out and come back.
class WholeGames : public WholeClient, public testing::WithParamInterface<Sitting>
{
protected:
    void signIn()
    {
        launch();
        waitFor("the lobby", [this] {
            submitLogin();
            return isSignedIn();
        });
        pass(1000);
        witness->secrets << Notifier::need<UserProxy>()->sessionKey();
    }

    /// Gives the number of deals. Throws a Failure at the first thing that is wrong.
    int playGame(int seed, int seconds)
    {
        seedAll(quint32(seed * 1000 + GetParam().rules->gameType * 4 + int(GetParam().role)));
        server.setLatency(chance.bounded(300));
        isSpectator = GetParam().role == Role::Spectator;
        openTable(*GetParam().rules, seed, seconds);
        Heard trouble({NotifConst::ERRORS::ERROR, NotifConst::ERRORS::EXCEPTION,
                       NotifConst::ERRORS::DISCONNECT, NotifConst::COMMAND::SEND_BUG_REPORT_HIDDEN,
                       NotifConst::MODEL::GAME::MAKE_MOVE_FAILED});
        if (isStrange()) server.order(QString("strange=%1").arg(seed));
        m_isPlaying = true;
        waitFor("the table to fill", [&] { return table().freeSeats() == 0 && controller(); });
        if (!isSpectator) games().start(0, tableId);
        waitFor("the start", [&] { return table().match(); });

        int deals = 0;
        for (bool isLastLook = false; !isLastLook && table().match();) {
            deals = match().dealNumber();
            isLastLook = match().isOver();
            letRun(chance.bounded(2500));
            look(trouble);
            if (!table().match()) continue;
            if (!match().isOver() && chance.bounded(isOpening() ? 4 : 12) == 0) {
                throwOut(trouble);
                m_isPlaying = false;
                letRun(chance.bounded(2) * chance.bounded(4000));
                m_isPlaying = true;
                ++entries;
                m_isBack = true;
                look(trouble);
            }
            // Now and then he lets his time run out.
            if (!table().match() || !isAwaited() || !hasShownAll()) continue;
            if (chance.bounded(80) == 0)
                dawdle();
            else
                fingers().move();
        }
        m_isPlaying = false;
        if (isEndOpen) {
            Notifier::notify(NotifConst::COMMAND::GAMES::EXIT_GAME, {});
            enter();
            waitFor("the end to be told", [&] { return controller() && controller()->gameIsEnded(); });
            failOn({fingers().turnFault(false)});
        }
        leave();
        return deals;
    }

    int looks = 0, entries = 0;
    /// The server lets its players come back to a game that is over.
    bool isEndOpen = false;

private:
    bool isStrange() const { return GetParam().role == Role::PlayerAtAStrangeServer; }
    bool hasFaults() const { return GetParam().role == Role::PlayerOnABadLine || isStrange(); }
    bool isOpening() { return match().board().isFirstMove(); }

    void live() override
    {
        pass(StepMs);
        const bool isOver = tableId && table().match() && match().isOver();
        if (m_isPlaying && !controller() && !games().isJoining() && !isOver) enter();
    }
    /// There is no way back to a game that is over, or only to its end, of which no more is told; and none is
    /// left at a table whose only player went.
    bool isOut()
    {
        if (!table().match()) return true;
        return match().isOver() &&
               (!controller() || (controller()->gameIsEnded() && controller()->processMovePeek() == 0));
    }

    void leave()
    {
        pass(chance.bounded(15000));
        if (controller())
            confirmLeaving();
        else
            games().leave(0, tableId);
        waitFor("him to have left", [&] { return !controller() && !table().has(ann); });
    }

    /// The computers play, and he moves as soon as his client lets him.
    void letRun(int duration)
    {
        server.order("silent=");
        if (hasFaults() && !isStrange() && chance.bounded(3) == 0) spoilACall();
        for (int ms = 0; ms < duration; ms += StepMs) {
            live();
            if (isPrompted() && chance.bounded(4) == 0) fingers().move();
        }
        server.order("silent=e s w n");
    }
    void spoilACall()
    {
        const char* const calls[] = {
            "Gam",          "Gam",          "MakeMove",       "MakeMove",          "GameSnapshot",
            "GetGameState", "DealSnapshot", "GetTotalPoints", "ChangeAutoPassMode"};
        const char* const kinds[] = {"drop", "delay", "garbage"};
        const QString call = QString("Game.") + calls[chance.bounded(int(std::size(calls)))];
        // Three failures in a row end the session.
        const int made = int(server.calls().count(call));
        if (m_spoiledAt.contains(call) && made < m_spoiledAt[call] + 3) return;
        m_spoiledAt[call] = made;
        server.fault(call, kinds[chance.bounded(3)]);
    }
    /// The server has his seat still. Nothing of what the client went through may stay with it.
    void throwOut(Heard& trouble)
    {
        if (GetParam().role == Role::PlayerToldNonsense) {
            for (int i = 0; i < 40; ++i)
                tellNonsense();
            pass(chance.bounded(8000));
        }
        if (hasFaults() && chance.bounded(2) == 0) {
            // After a snapshot the first refusal only says that the server has no older news.
            server.fault("Game.Gam", "error", 2);
            waitFor("the refused poll to end the game", [&] { return !controller(); });
        } else {
            Notifier::notify(NotifConst::COMMAND::GAMES::EXIT_GAME, {});
        }
        if (GetParam().role != Role::PlayerToldNonsense && !hasFaults()) return;
        // Else he would hear it again when he is back.
        if (GetParam().role == Role::PlayerToldNonsense) table().stream().forget();
        pass(2000);
        trouble.take();
        witness->errors.clear();
    }
    void dawdle()
    {
        const int question = match().board().question;
        waitFor(
            "the time-out", [&] { return !isAwaited() || match().board().question != question; },
            5 * LongestWaitMs);
    }

    /// Who comes back isn't told how much is left of his time.
    std::pair<int, int> question() { return {match().dealNumber(), match().board().question}; }
    void look(Heard& trouble)
    {
        waitFor("the client to show everything", [&] { return isOut() || hasShownAll(); });
        if (isOut()) return;
        if (std::exchange(m_isBack, false)) m_questionAtReturn = question();
        if (!hasFaults())
            waitFor("the right points", [&] { return hasShownAll() && showsThePoints(); }, 10000);
        ++looks;
        QStringList faults = differences(*controller()->gameTable, games(), match(), ann.id());
        // A hand closes its gaps half a second after its last change.
        pass(600);
        if (controller() && hasShownAll()) {
            faults << cuts(*controller()->gameTable);
            if (!isSpectator)
                faults << fingers().promptFault()
                       << fingers().turnFault(!hasFaults() && question() != m_questionAtReturn);
        }
        if (trouble.has(NotifConst::ERRORS::ERROR) && !isStrange())
            faults << trouble.body(NotifConst::ERRORS::ERROR).message();
        if (trouble.has(NotifConst::ERRORS::EXCEPTION) && !isStrange())
            faults << trouble.body(NotifConst::ERRORS::EXCEPTION).message();
        const QString notified = QString::fromStdString(trouble.take());
        const QStringList logged = std::exchange(witness->errors, {});
        if (!hasFaults()) faults << notified << logged;
        failOn(faults);
    }

    /// He comes to the table as often as he isn't there.
    bool m_isPlaying = false;
    QHash<QString, int> m_spoiledAt;
    bool m_isBack = false;
    std::pair<int, int> m_questionAtReturn;
};

std::vector<Sitting> sittings()
{
    using namespace Variants;
    std::vector<Sitting> all;
    // Under the sanitizers a game takes seconds: ./test plays every variant, and the other roles in a few.
    if (!qEnvironmentVariableIsSet("MAHJONG_SOAK")) {
        all = {{&HK, Role::Spectator},
               {&AM, Role::Spectator},
               {&SM, Role::Spectator},
               {&CO, Role::PlayerOnABadLine},
               {&RCR, Role::PlayerToldNonsense},
               {&HK, Role::PlayerAtAStrangeServer},
               {&CO, Role::PlayerAtAStrangeServer},
               {&AM, Role::PlayerAtAStrangeServer},
               {&JM, Role::PlayerAtAStrangeServer}};
        for (const VariantRules* rules : WholeClient::variants())
            all.push_back({rules, Role::Player});
        return all;
    }
    for (const VariantRules* rules : WholeClient::variants())
        for (const Role role : {Role::Player, Role::Spectator, Role::PlayerOnABadLine,
                                Role::PlayerToldNonsense, Role::PlayerAtAStrangeServer})
            all.push_back({rules, role});
    return all;
}

}

TEST_P(WholeGames, KeepTheTableEqualToTheServers)
{
    // A deal takes the client as long as fifty take the server.
    const int wanted = std::max(1, qEnvironmentVariableIntValue("MAHJONG_SOAK") / 50);
    const bool isLong = qEnvironmentVariableIsSet("MAHJONG_SOAK");
    signIn();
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

INSTANTIATE_TEST_SUITE_P(Variants, WholeGames, testing::ValuesIn(sittings()),
                         [](const auto& info) { return nameOf(info.param).toStdString(); });

namespace {

class OtherHabits : public WholeGames
{
protected:
    void playAgainst(const server::Habit& habit, int seed)
    {
        const bool isLong = qEnvironmentVariableIsSet("MAHJONG_SOAK");
        server.order(QString("strange=%1").arg(habit.name));
        // A short deal is enough to see how it is told.
        if (!isLong) server.order("length=10");
        isEndOpen = habit.name == QLatin1String("late-return");
        playGame(seed, isLong ? 60 : 10);
    }
};

std::vector<Sitting> players()
{
    std::vector<Sitting> all;
    for (const VariantRules* rules : WholeClient::variants())
        all.push_back({rules, Role::Player});
    return all;
}

}

/// Plays against a server with each of the habits that others may have, or only with MAHJONG_HABIT.
TEST_P(OtherHabits, LetEverybodyPlayToTheEnd)
{
    const int first = std::max(1, qEnvironmentVariableIntValue("MAHJONG_SEED"));
    const int games = qEnvironmentVariableIsSet("MAHJONG_SOAK") ? 5 : 1;
    const QString only = qEnvironmentVariable("MAHJONG_HABIT");
    signIn();
    for (const server::Habit& habit : server::Habit::all()) {
        if (!habit.concerns(*server::Variant::of(GetParam().rules->gameType))) continue;
        for (int seed = first; seed < first + games && (only.isEmpty() || only == habit.name); ++seed) {
            try {
                playAgainst(habit, seed);
            } catch (const std::exception& e) {
                FAIL() << "MAHJONG_HABIT=" << habit.name << " MAHJONG_SEED=" << seed << ": " << e.what()
                       << "\nafter\n"
                       << witness->played.join('\n').toStdString();
            }
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Variants, OtherHabits, testing::ValuesIn(players()),
                         [](const auto& info) { return info.param.rules->label; });
