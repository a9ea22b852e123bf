#include "badline.h"
#include "tablecheck.h"
#include "wholeclient.h"

#include "controls/popups/zalert.h"
#include "models/requests/qelerrormessage.h"
#include "session/user/userproxy.h"
#include "variants/leaves.h"

#include <QScopedValueRollback>

using namespace mj;

namespace {

/// Each has a process of its own in the long run; see CMakeLists.txt.
constexpr int LongEvenings = 16;
constexpr int ShortEvenings = 3;
/// What the client has to bear.
constexpr double LongSilenceMs = 42000;

bool isLongRun()
{
    return qEnvironmentVariableIsSet("MAHJONG_SOAK");
}

/// Tells the witness what goes into the client's trace.
struct TraceReader : Mediator {
    TraceReader(Witness& witness, BadLine& line)
        : Mediator("TraceReader")
    {
        namespace ERRORS = NotifConst::ERRORS;
        const auto read = [&witness](const QString& text) { witness.read("the trace", text); };
        on(ERRORS::TRACE, read);
        on(ERRORS::EXCEPTION,
           [=](const QelErrorMessage& error) { read(error.location() + error.message()); });
        on(ERRORS::ERROR_ESTABLISHING_CONNECTION,
           [=](const ConnectionError& error) { read(error.location); });
        on(ERRORS::DISCONNECT, [&] {
            ++line.figures["logouts after a long silence"];
            if (line.silence() < LongSilenceMs)
                witness.errors << QString("signed out after %1 ms of silence").arg(line.silence());
        });
        on(ERRORS::ERROR, [=, &witness](const QelErrorMessage& error) {
            read(error.location() + error.message());
            witness.note(error.location() + ": " + error.message());
        });
    }
};

/// Ann plays and watches one variant after another on a bad line. At any moment she may leave the table, log
/// out, buy something or lose the network, and she always comes back. Whenever the computers hold still, her
/// table must become the server's. Damaged messages may spoil it, but only until she comes to it anew.
class Evening : public WholeClient, public testing::WithParamInterface<int>
{
protected:
    Evening()
    {
        seedAll(seed);
        ann.account().Coins = 1000000;
        line.onSession = [this](const QString& key) {
            // The password, and the last few keys.
            if (witness->secrets.size() > 3) witness->secrets.removeAt(1);
            witness->secrets << key;
        };
        line.onDamage = [this] { m_isDamaged = controller(); };
        line.onMoveLost = [this] { m_lostQuestion = question(); };
        line.positionOfTheGame = [this] { return position(); };
        witness->isExcused = [this] { return m_isDamaged || line.isGarbling(); };
        // The witness finds them in the log, and knows which have an excuse.
        Log::watchCaught(nullptr);
    }
    ~Evening() override { Log::removeTarget(witness); }

    void begin()
    {
        if (seed % 2) server.order(QString("strange=%1").arg(seed));
        launch();
        Notifier::facade().addMediator(std::make_shared<TraceReader>(*witness, line));
    }

    /// Throws a Failure at the first thing that is wrong.
    void playGame(const VariantRules& rules, int game, int seconds)
    {
        line.latencyMs = chance.bounded(200);
        isSpectator = isLongRun() ? chance.bounded(10) == 0 : game == ShortEvenings + 1;
        openTable(rules, game, seconds);
        // With him there the game goes on while she is away.
        if (isSpectator) server.call(m_bob, "Game.Watch", {0, tableId});
        m_wantsTable = m_isRestless = true;
        waitFor("the start", [&] { return table().match(); }, 5 * LongestWaitMs);
        server.call(m_bob, "Game.Watch", {0, tableId});

        const double givesUpAt = Scheduler::now() + chance.bounded(10 * 1000 * seconds);
        while (!match().isOver() && !isOut() && Scheduler::now() < givesUpAt) {
            letRun(chance.bounded(5000));
            if (chance.bounded(40) == 0) sufferDamage();
            look();
        }
        look();
        const int deals = match().sheet().dealsPlayed();
        figures[isSpectator ? "deals watched" : "deals played"] += deals;
        if (!isSpectator) figures[dealsOf(rules)] += deals;
        leave();
    }

    /// The first of those that she has played least, looking from a place that the seed gives.
    const VariantRules& neglectedVariant()
    {
        QList<const VariantRules*> all = variants();
        std::rotate(all.begin(), all.begin() + seed % all.size(), all.end());
        return **std::min_element(all.begin(), all.end(), [&](const auto* a, const auto* b) {
            return figures.value(dealsOf(*a)) < figures.value(dealsOf(*b));
        });
    }

    const quint32 seed = quint32(GetParam() + qEnvironmentVariableIntValue("MAHJONG_SEED"));
    BadLine& line = BadLine::install(server.world(), seed);
    QMap<QString, int>& figures = line.figures;

private:
    static QString dealsOf(const VariantRules& rules) { return QString("deals played of ") + rules.label; }
    /// True about once in so many seconds, when asked at each step.
    bool every(int seconds) { return chance.bounded(seconds * 1000 / StepMs) == 0; }
    bool isRunning() { return tableId && table().match(); }
    /// There is no way back to the game for her.
    bool isOut() { return match().isOver() ? !controller() : !isSpectator && !match().isPlayedBy(ann); }
    std::pair<int, int> question()
    {
        return isRunning() ? std::pair(match().dealNumber(), match().board().question) : std::pair(0, 0);
    }
    /// Changes with what the server has taken. What it only calls wrong it hasn't.
    int lastEvent()
    {
        using namespace MoveTypes::ID;
        int last = 0;
        for (const auto& message : table().stream().after(0, ann.id()))
            if (message->Type != WRONG_MOVE && message->Type != USER_CAN_MAKE_MOVE) last = message->Id;
        return last;
    }
    BadLine::Position position()
    {
        if (!isRunning() || isSpectator) return {};
        const server::Hand& hand = server.hand(tableId, ann.id());
        const server::Board& board = match().board();
        const bool isPass = board.phase == server::Board::Phase::Charleston;
        return {QString("%1 %2 %3").arg(lastEvent()).arg(hand.isAwaited).arg(hand.chosen.size()),
                isPass ? board.state : 0,
                controller() ? controller()->currentDealNumber() : match().dealNumber()};
    }

    void live() override
    {
        pass(StepMs);
        if (m_isRestless) beRestless();
        if (m_isDamaged && !m_bearsDamage && controller() && every(5)) stepOut();
        if (!Notifier::facade().hasProxy(UserProxy::NAME)) noticeLogout();
        if (!controller() && std::exchange(m_isDamaged, false) && tableId) table().stream().forget();
        if (tableId && table().has(m_bob)) table().hear(m_bob);
        if (every(1)) comeBack();
    }

    void beRestless()
    {
        const int patience = isLongRun() ? 200 : 60;
        if (!isSignedIn()) return;
        if (every(10)) buy();
        if (every(patience)) {
            ++figures["losses of the network"];
            line.cutOff(chance.bounded(1000, 30001));
        }
        if (every(patience) && controller()) stepOut();
        if (every(patience)) {
            ++figures["logouts by her"];
            Notifier::notify(NotifConst::COMMAND::LOGOUT);
        }
    }
    /// The server keeps her seat.
    void stepOut()
    {
        ++figures["tables left to return"];
        Notifier::notify(NotifConst::COMMAND::GAMES::EXIT_GAME, {});
    }
    void noticeLogout()
    {
        ++figures["logouts in all"];
        awaitStartUp();
        Notifier::facade().addMediator(std::make_shared<TraceReader>(*witness, line));
    }
    void comeBack()
    {
        ZAlert::removeAll();
        if (!isSignedIn()) return submitLogin();
        if (!m_wantsTable || (isRunning() && isOut())) return;
        if (!controller() && !games().isJoining()) {
            ++figures["ways to a table"];
            enter();
        } else if (controller() && !isSpectator && !isRunning() && table().freeSeats() == 0) {
            games().start(0, tableId);
        }
    }

    void buy()
    {
        UserProxy& user = *Notifier::need<UserProxy>();
        const int item = chance.bounded(8) ? Enum::GameItem::OPEN_WALL : Enum::GameItem::COFFEE_BREAK;
        ++figures["purchases"];
        // While one is out, the next tap does nothing.
        if (isRunning() && hasShownAll() && match().board().phase == server::Board::Phase::Over &&
            !isSpectator) {
            m_wished["GameItem.ApplyItem"] += !user.isApplying(item);
            Notifier::notify(NotifConst::GAME::CALL_GAME_ITEM, item);
        } else if (chance.bounded(2)) {
            m_wished["GameItem.Buy"] += !user.isBuying();
            user.BuyItems(item, 5);
        } else if (chance.bounded(2)) {
            m_wished["User.PurchaseChips"] += !user.isBuying();
            user.purchaseChips(1);
        } else {
            ++m_wished["User.CreditRewardPointBonus"];
            user.creditRewardPointBonus(1, 100);
        }
    }

    /// The computers play, and she moves when her client lets her.
    void letRun(int duration)
    {
        server.order("silent=");
        m_isRestless = true;
        for (int ms = 0; ms < duration; ms += StepMs) {
            live();
            if (chance.bounded(3) == 0 && !m_isDamaged && !isMoveUnsettled() && isPrompted()) move();
        }
        m_isRestless = false;
    }
    /// She has answered what the server asks, but the line has lost or not yet brought it. A move that has
    /// failed isn't asked for again: its time runs out, unless she comes to the table anew.
    bool isMoveUnsettled()
    {
        return line.isUnderWay("Game.MakeMove") || line.isUnderWay("Game.ReplaceFlowers") ||
               (isAwaited() && !server.hand(tableId, ann.id()).chosen.isEmpty());
    }
    int movesMade() const { return line.made("Game.MakeMove") + line.made("Game.ReplaceFlowers"); }
    void move()
    {
        const bool isPass = match().board().phase == server::Board::Phase::Charleston;
        const int before = movesMade();
        fingers().move();
        // Impatient people tap again.
        if (!isPass && controller()->makingMove() && chance.bounded(4) == 0) fingers().fumble();
        countMoves(before, isPass ? 3 : 1);
    }
    /// Those that her tap has led to. While there is no line the client keeps them.
    void countMoves(int before, int most)
    {
        const int sent = movesMade() - before;
        m_moves += sent == 0 && controller() && controller()->makingMove() ? most : std::min(sent, most);
    }

    /// The client may show nonsense now, but it must go on playing its messages and let her leave.
    void sufferDamage()
    {
        if (m_isDamaged || !hasHeardAll() || match().isOver()) return;
        const QScopedValueRollback bearing(m_bearsDamage, true);
        const int nonsense = chance.bounded(2) * chance.bounded(12);
        for (int i = 0; i < nonsense; ++i)
            tellNonsense();
        figures["messages of nonsense"] += nonsense;
        m_isDamaged = true;
        line.damage(chance.bounded(1, 12));
        for (int ms = chance.bounded(2000, 8000); ms > 0 && m_isDamaged; ms -= StepMs) {
            const int before = movesMade();
            if (!isSpectator && every(2)) fingers().fumble();
            countMoves(before, 3);
            live();
        }
        line.damage(0);
        server.order("silent=e s w n");
        waitFor("the damaged messages to be played", [&] {
            return !m_isDamaged ||
                   (controller()->movesArray().isEmpty() && !controller()->processMovesPaused());
        });
    }

    bool isAtRest()
    {
        if (!controller() || m_isDamaged) return false;
        // The poll ends with the game.
        if (controller()->gameIsEnded()) return controller()->movesArray().isEmpty();
        return hasShownAll() && !line.isUnderWay("Game.ReplaceFlowers");
    }
    void look()
    {
        server.order("silent=e s w n");
        waitFor("the client to show everything", [&] { return isOut() || isAtRest(); }, 3 * LongestWaitMs);
        if (isOut()) return failOn(misdeeds());
        ++figures["comparisons of the table"];
        QStringList faults = differences(*controller()->gameTable, games(), match(), ann.id());
        if (!isSpectator && !isMoveUnsettled() && m_lostQuestion != question())
            faults << fingers().promptFault();
        failOn(faults + misdeeds());
        // The points are asked for once in a deal.
        waitFor("the right points", [&] {
            return !controller() || m_isDamaged || !line.wentWell("Game.GetTotalPoints") || showsThePoints();
        });
    }
    QStringList misdeeds()
    {
        QStringList found = witness->errors;
        for (const QString& move : line.takenTwice)
            found << "the server has taken this move twice: " + move;
        if (movesMade() > m_moves) found << "the client has made a move that she has not";
        for (const auto [call, wished] : m_wished.asKeyValueRange())
            if (std::max(line.made(call), line.arrived(call)) > wished) found << call + " was made twice";
        return found;
    }

    void leave()
    {
        if (!match().isOver()) ++figures[isOut() ? "games lost by time-outs" : "games given up"];
        m_wantsTable = false;
        for (int ms = chance.bounded(8000); ms > 0; ms -= StepMs)
            live();
        waitFor("her to have left", [&] {
            if (controller() && !line.isUnderWay("Game.Leave")) confirmLeaving();
            return !controller() && !(isSignedIn() && games().isJoining());
        });
        if (isSignedIn()) {
            Notifier::notify(NotifConst::COMMAND::COPY_DEBUG_INFO, true);
            witness->read("the diagnostics", device.clipboard);
        }
        failOn(misdeeds());
        // The line may have lost her word.
        for (const server::User* guest : {&ann, &m_bob})
            server.call(*guest, "Game.Leave", {0, tableId});
        tableId = 0;
        m_lostQuestion = {};
    }

    server::User& m_bob = server.signUp("Bob");
    bool m_wantsTable = false;
    bool m_isRestless = false;
    /// From the first damaged message until she is away from the table.
    bool m_isDamaged = false;
    bool m_bearsDamage = false;
    std::pair<int, int> m_lostQuestion;
    int m_moves = 0;
    QMap<QString, int> m_wished;
};

}

TEST_P(Evening, OnABadLineEndsWell)
{
    // All evenings together have half as many deals as the server plays of each variant.
    const int wanted = (qEnvironmentVariableIntValue("MAHJONG_SOAK") / 2 + LongEvenings - 1) / LongEvenings;
    const int first = GetParam() * int(variants().size()) / ShortEvenings;
    const auto isDone = [&](int played) {
        return isLongRun() ? figures["deals played"] >= wanted : played == variants().size() / ShortEvenings;
    };
    int game = first;
    try {
        begin();
        for (; !isDone(game - first); ++game)
            isLongRun() ? playGame(neglectedVariant(), game, 150) : playGame(*variants()[game], game, 30);
    } catch (const std::exception& e) {
        FAIL() << "seed " << seed << ", game " << game << ": " << e.what() << "\nafter\n"
               << witness->played.join('\n').toStdString();
    }
    figures["errors after damage or garbling"] = witness->excused;
    for (const auto [name, count] : figures.asKeyValueRange())
        std::printf("evening: %d %s\n", count, qPrintable(name));
    std::printf("fingerprint of seed %u: %zx\n", seed, line.fingerprint);
}

INSTANTIATE_TEST_SUITE_P(Variants, Evening, testing::Range(0, isLongRun() ? LongEvenings : ShortEvenings));
