/*
 * Lets a random player loose on the client for some minutes and fails if he gets stuck or if the
 * client has caught unexpected exceptions. Stroller looks up the spots on the window, picks one
 * with a leaning towards the less tried, and acts on it; when he has been away from the entrance
 * too long, he must find a way back. tapAtRandom runs him in rounds of a minute, stirs things up
 * between them and reports at the end. Two editions differ in configuration and in the screens
 * they are meant to see.
 */
#include "spots.h"
#include "tableplayer.h"

#include "base/log.h"
#include "bus/applicationfacade.h"
#include "models/requests/changescreenlvo.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"
#include "shell/nav/navigationmediator.h"
#include "table/space/spacemobileflex.h"

#include <QDesktopServices>
#include <QElapsedTimer>
#include <QRandomGenerator>

#include <cstdio>

using namespace mj;
using namespace MEnum::Screen;

namespace {

/// How long he stays away from the entrance before he looks for the way back, and how long that may take.
constexpr int strollMs = 12000;
// Longer than a stroll elsewhere, so that a game gets some way before he starts to look for the
// exit.
constexpr int gameMs = 45000;
constexpr int wayOutMs = 60000;

/// What a player takes for a way out. The back key isn't among them: not every device has one.
const QRegularExpression
    exits("^(btn(Back|Cancel|Close|CloseResults|Decline|Leave|Yes)|close(Button|Chat|Tips)|gotIt|"
          "alertButton.*|jasCancel|declineRejoinGame|navigation0|rightMenu|rlm_leave)$");

// Input that forms tend to trip over: a number too large for 32 bits, a negative one, markup,
// placeholders of two kinds, signs beyond Latin and a text of 300 letters.
const QStringList typed{
    "Mei",    "0",        "12",          "99999999999999", "-1", "<b>bold</b> <img src='x'>",
    "%1 {0}", "東南西北", "a@b.example", QString(300, 'W')};

/// Keeps the pages that the client opens from the machine's browser.
class Browser : public QObject
{
    Q_OBJECT
public:
    Browser()
    {
        // Qt finds the handler by its name, so "open" must match the invokable method below, and
        // the object has to live as long as the handlers are set.
        for (const char* scheme : {"http", "https"})
            QDesktopServices::setUrlHandler(scheme, this, "open");
    }
    ~Browser() override
    {
        for (const char* scheme : {"http", "https"})
            QDesktopServices::unsetUrlHandler(scheme);
    }
    Q_INVOKABLE void open(const QUrl&) {}
};

/// Taps, drags and types at random, with a liking for what he has tried least.
class Stroller
{
public:
    Stroller(Walk& walk, quint32 seed)
        : m_walk(walk)
        , m_chance(seed)
    {
    }

    void stroll(int ms)
    {
        // Two clocks: one limits the whole stroll, the other starts anew whenever he is at the
        // entrance. The search for a way out at the end may run beyond ms, but it brings him back
        // to the entrance before the next round.
        QElapsedTimer all, away;
        all.start();
        away.start();
        while (!all.hasExpired(ms)) {
            if (isAtEntrance()) away.restart();
            if (away.hasExpired(TablePlayer::controller() ? gameMs : strollMs))
                findWayOut();
            else
                move();
        }
        findWayOut();
    }

    /// Chance seldom leads to the screens behind this one.
    static void lookAtTournaments()
    {
        if (screen() == LOBBY || screen() == HOME)
            Notifier::notify(MConst::NAVIGATION::CHANGE_SCREEN, ChangeScreenLVO{TOURNAMENTS_LIST});
    }

    int moves = 0;
    int waysOut = 0;
    QSet<QString> screens;
    QSet<QString> views;

private:
    /// Null in the moment after a logout.
    static QString screen()
    {
        const auto navigation = Notifier::facade().getMediator<NavigationMediator>();
        return navigation ? navigation->currentScreen : QString();
    }

    // At the entrance means on one of three screens, with no table open and neither a popup nor an
    // alert on top. An alert over the lobby therefore still has to be closed.
    bool isAtEntrance() const
    {
        MApplication& root = *MApplication::instance();
        return (screen() == LOBBY || screen() == HOME || screen() == LOGIN) && !TablePlayer::controller() &&
               root.popupLayer()->all().isEmpty() && root.alertContainer()->all().isEmpty();
    }

    QList<Spot> look()
    {
        // Three times out of four he waits 120 to 369 ms, and otherwise not at all, so that taps
        // also hit screens that are still changing.
        m_walk.wait(m_chance.bounded(4) ? 120 + m_chance.bounded(250) : 0);
        const QList<Spot> spots = spotsOf(m_walk.driver().window());
        if (!screen().isNull()) screens.insert(screen());
        for (const Spot& spot : spots)
            views.insert(spot.view);
        return spots;
    }

    QPointF anywhere()
    {
        const QSize size = m_walk.driver().window().size();
        return {m_chance.bounded(double(size.width())), m_chance.bounded(double(size.height()))};
    }

    void move()
    {
        ++moves;
        const QList<Spot> spots = look();
        const WindowDriver& driver = m_walk.driver();
        // Out of 100 throws, 2 press the back key, 5 drag and 7 tap a random point. At a table the
        // next 41 go to the lower part of the window; the rest, or 86 away from a table, choose a
        // spot.
        const int dice = m_chance.bounded(100);
        if (dice < 2) return driver.key(Qt::Key_Back);
        if (dice < 7) return driver.drag(anywhere(), anywhere(), 4);
        if (dice < 14 || spots.isEmpty()) return driver.clickAt(anywhere());
        if (dice < 55 && TablePlayer::controller()) {
            // The own hand, and the words over it.
            const QPointF point = anywhere();
            // Squeezes the height into the lowest 30 percent: in a window 800 high, a point at 400
            // moves to 560 + 120 = 680.
            return driver.clickAt({point.x(), driver.window().height() * 0.7 + point.y() * 0.3});
        }
        const Spot& spot = leastTried(spots);
        tap(spot);
        // Throws of 95 to 99 tap the same point twice in quick succession; the second tap isn't
        // counted in m_taps.
        if (dice > 94) driver.clickAt(spot.point);
        if (!spot.isField) return;
        driver.type(typed[m_chance.bounded(typed.size())]);
        if (m_chance.bounded(2)) driver.key(Qt::Key_Return);
    }

    const Spot& leastTried(const QList<Spot>& spots)
    {
        QList<double> weights;
        for (const Spot& spot : spots) {
            // The weight falls with the square of the taps so far: 1 for an untried spot, 1/4
            // after one tap, 1/16 after three. Exits and menuQuit get a quarter of that, or he
            // would keep leaving before he has seen much.
            const double weight = 1 / std::pow(1.0 + m_taps.value(spot.key), 2);
            weights.append(exits.match(spot.name).hasMatch() || spot.name == "menuQuit" ? weight / 4
                                                                                        : weight);
        }
        std::discrete_distribution<int> choose(weights.begin(), weights.end());
        // Draws an index in proportion to the weights. The list mustn't be empty, which move() has
        // checked, and the result refers into it, so the caller has to keep the list.
        return spots[choose(m_chance)];
    }

    void tap(const Spot& spot)
    {
        ++m_taps[spot.key];
        Log::debug("Stroller", "tap(): {0}", {spot.key});
        m_walk.driver().clickAt(spot.point);
    }

    void findWayOut()
    {
        QElapsedTimer search;
        for (search.start(); !isAtEntrance();) {
            // Without this limit, a screen that offers no exit would hold him here forever.
            if (search.hasExpired(wayOutMs)) m_walk.fail("there is no way out of " + screen());
            QList<Spot> spots = look();
            // Leaves the known exits and the ground spots. If nothing remains, the loop just looks
            // again, since a button may still be on its way.
            spots.removeIf(
                [](const Spot& spot) { return !spot.isGround && !exits.match(spot.name).hasMatch(); });
            if (!spots.isEmpty()) tap(spots[m_chance.bounded(spots.size())]);
        }
        ++waysOut;
    }

    Walk& m_walk;
    QRandomGenerator m_chance;
    QHash<QString, int> m_taps;
};

int numberOf(const char* variable, int otherwise)
{
    // A variable that is set but holds no number gives 0, not the fallback.
    return qEnvironmentVariableIsSet(variable) ? qEnvironmentVariableIntValue(variable) : otherwise;
}

/// Ten minutes, or MAHJONG_MINUTES; and longer while one of the screens hasn't been seen.
void tapAtRandom(Walk& walk, const QSet<QString>& screens)
{
    // Static, so that the callback can count without a capture and the counter outlives this
    // function.
    static int caught = 0;
    // A desktop doesn't vibrate, and this client has no popup for a guild: both are logged as errors.
    Log::watchCaught(
        [](const QString& what) { caught += !what.contains("Vibration") && !what.contains("GuildInfo"); });
    const Browser browser;
    // The seed is logged below, so that a later run can be given the same one through
    // MAHJONG_SEED. Timing still plays a part in what he meets.
    const int seed = numberOf("MAHJONG_SEED", QRandomGenerator::global()->bounded(1000000));
    const int minutes = numberOf("MAHJONG_MINUTES", 10);
    Log::info("Stroller", "seed {0}", {seed});

    walk.enterAsGuest();
    walk.control("pace=250&company=200&pause=6000");
    Stroller stroller(walk, quint32(seed));
    int minute = 0;
    // With 10 minutes, there are at least 10 rounds and at most 20; the second ten run only as
    // long as a wanted screen is missing, and those rounds begin with a push towards the
    // tournaments.
    for (; minute < minutes || (minute < 2 * minutes && !stroller.screens.contains(screens)); ++minute) {
        if (minute >= minutes) Stroller::lookAtTournaments();
        stroller.stroll(60000);
        // The disturbances take turns by the minute: an invitation in 1, 5 and 9, a logout in 2
        // and 6, a round in 3 and 7, and nothing in 0, 4 and 8.
        if (minute % 4 == 1) walk.control("announce=invitation");
        if (minute % 4 == 3) walk.control("announce=round");
        // A guest is asked only once whether he wants to register, and no other tap leads out.
        if (minute % 4 == 2) Notifier::notify(NotifConst::COMMAND::LOGOUT);
    }
    std::fprintf(stderr, "soak: %d minutes, %d taps at random, %d screens, %d views, %d ways out found\n",
                 minute, stroller.moves, int(stroller.screens.size()), int(stroller.views.size()),
                 stroller.waysOut);
    // That is chance, and no fault of the client's.
    if (const QSet<QString> missed = screens - stroller.screens; !missed.isEmpty())
        std::fprintf(stderr, "soak: never came to %s\n", qPrintable(QStringList(missed.values()).join(", ")));
    // Checked after the report, so that the tallies are printed even when the walk fails.
    if (caught > 0) walk.fail(QString("the client has caught %1 exceptions").arg(caught));
}

const QSet<QString> everywhere{LOGIN,    GAME, SETTINGS, CASHIER, TOURNAMENTS_LIST, JOINING_TOUR_SIMPLE,
                               VIEW_TIPS};

void inTheLobby(Walk& walk)
{
    tapAtRandom(walk, everywhere + QSet<QString>{LOBBY, GAMES_LIST, JOINING_TOUR_OFFICIAL});
}

void atHome(Walk& walk)
{
    tapAtRandom(walk, everywhere + QSet<QString>{HOME, COMMUNITY, AVATARS});
}

const Way lobbyEdition("random", inTheLobby, {.config = "all-rules", .devices = ""});
const Way homeEdition("random-home", atHome, {.config = "home-screen", .devices = ""});

}

#include "random.moc"
