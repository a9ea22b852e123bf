/*
 * Measures how the client copes with long lists of players on a slow line. play() enters as a
 * guest, waits for the crowd and only then switches to the transport with the given address. It
 * prints two figures: the longest stretch of work on the UI thread while lists come in, and the
 * longest wait for the answer to a discard.
 */
#include "film.h"
#include "play/controller/qelgamemediator.h"
#include "playing.h"
#include "remote/networktransport.h"
#include "remote/remotechannel.h"
#include "session/social/onlineplayersmanager.h"
#include "session/social/onlineplayersmanagerupdater.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/notifconst.h"
#include "shell/clientwindow.h"
#include "shell/startoptions.h"
#include "support/heard.h"
#include "table/space/spacemobileflex.h"
#include "ways/tableplayer.h"

#include <QAbstractEventDispatcher>
#include <QGuiApplication>

using namespace mj;

namespace {

constexpr int Lists = 7;
/// Longer than the client waits from one list to the next.
constexpr double PlayMs = 60000;

/// How long the UI thread works before it looks for the next event; what other processes take doesn't count.
class Stops : public QObject
{
public:
    Stops()
    {
        // This is the dispatcher of the calling thread, and threadMs() reads that thread's clock,
        // so the object has to be made on the UI thread.
        const auto* events = QAbstractEventDispatcher::instance();
        connect(events, &QAbstractEventDispatcher::awake, this, &Stops::note);
        connect(events, &QAbstractEventDispatcher::aboutToBlock, this, &Stops::note);
    }
    // Starts anew from 0, so each call covers only the time since the last one.
    double takeLongest() { return std::exchange(m_longest, 0); }

private:
    void note()
    {
        const double now = threadMs();
        // exchange() hands over the previous reading and stores the new one. Readings of 10, 14
        // and 15 ms make stretches of 4 and 1, and 4 stays. Sleep adds nothing, as the clock
        // counts processor time.
        m_longest = std::max(m_longest, now - std::exchange(m_since, now));
    }

    double m_since = threadMs();
    double m_longest = 0;
};

/// The longest stop while the next list comes in.
double awaitList(TablePlayer& player, Stops& stops)
{
    bool hasCome = false;
    QObject listener;
    OnlinePlayersManager::instance().listen(OnlinePlayersManagerEvent::PLAYERS_LIST_UPDATED, &listener,
                                            [&](Event&) { hasCome = true; });
    // Forgets the stretches from before the request.
    stops.takeLongest();
    OnlinePlayersManagerUpdater::instance().hurry(OnlinePlayersManagerUpdater::Everybody);
    player.await("the list of players", [&] { return hasCome; });
    // The flag is set in the midst of the event's delivery; work that follows from the list should
    // count as well.
    wait(100);
    // The handler refers to a local variable, so it must be gone before the function returns.
    OnlinePlayersManager::instance().unlisten(&listener);
    return stops.takeLongest();
}

/// Throws whatever is drawn. The longest time from a tap until the server has answered counts.
double longestMove(TablePlayer& player)
{
    const Heard heard({NotifConst::MODEL::GAME::MAKE_MOVE_SUCCESS});
    double longest = 0;
    // The time is checked only between moves, so the last one may end after it.
    for (const double end = Scheduler::now() + PlayMs; Scheduler::now() < end;) {
        player.passUntilMyTurn();
        // Counted before the tap; an answer that was already included would leave the wait below
        // without an end.
        const qsizetype before = heard.all().size();
        const double since = Scheduler::now();
        SpaceMobileFlex& table = TablePlayer::table();
        table.dispatch(EventExt(SpaceMobileFlex::TILE_CLICK,
                                QVariant::fromValue(table.getPlayerBySide("s")->concealedArray().last())));
        player.await("the server", [&] { return heard.all().size() > before; });
        longest = std::max(longest, Scheduler::now() - since);
    }
    return longest;
}

void play(QQuickWindow& window, const QString& line, const QString& players)
{
    Walk walk(window, pictureFolder());
    TablePlayer player(walk);
    walk.expect("submitGuest");
    walk.control(
        "seat=e&computers=passive&pace=100&pause=1000&company=0&lobby=still&table=RoundsCount:4&crowd=" +
        players);
    walk.enterAsGuest();
    // The list must be longer than the crowd itself: exactly that many players don't end the wait.
    player.await("the crowd",
                 [&] { return OnlinePlayersManager::instance().playersList().size() > players.toInt(); });
    wait(3000);
    // Entering and the first list went over the previous transport, so they don't suffer from the
    // slow line.
    RemoteChannel::setTransport(std::make_unique<NetworkTransport>(line));

    Stops stops;
    double longest = 0;
    for (int list = 0; list < Lists; ++list)
        longest = std::max(longest, awaitList(player, stops));
    std::printf("crowd_stop_ms %.1f ms\n", longest);

    player.practise(Enum::GameType::HK);
    std::printf("crowd_move_ms %.0f ms\n", longestMove(player));
}

}

// Plays over a slow line among thousands of players; its address and their number are the arguments.
int main(int argc, char** argv)
{
    prepareProcess();
    QGuiApplication application(argc, argv);
    application.setApplicationName("mahjong-bench");
    const QStringList arguments = application.arguments();
    // Only the program's name is passed on; the address and the number are for play().
    if (!prepareClient({arguments[0], "--device", "1280x720@326"})) return 2;
    MobileApp root;
    ClientWindow window(root);
    window.show();
    playAndEnd([&] { play(window, arguments.value(1), arguments.value(2)); });
}
