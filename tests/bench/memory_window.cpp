/*
 * Measures the resident memory of a client that plays by itself. With the first deal on the table,
 * its memory is compared with that of a separate process showing the same layout; then deals are
 * played to the fiftieth, and the growth since the end of the fifth is printed. play() leads the
 * way through Walk and TablePlayer, Deals counts the deals that have ended, and move() is called
 * at each poll to keep the game going.
 */
#include "film.h"
#include "layout.h"
#include "play/controller/qelgamemediator.h"
#include "playing.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/notifconst.h"
#include "shell/clientwindow.h"
#include "shell/startoptions.h"
#include "support/until.h"
#include "ways/tableplayer.h"

#include <QDataStream>
#include <QGuiApplication>
#include <QProcess>

#include <cstdio>

using namespace mj;

namespace {

// Growth is counted from the end of this deal, so what the first five allocate and keep is left
// out.
constexpr int FromDeal = 5;
constexpr int ToDeal = 50;
/// The client's clock runs so many frames at a time, or fifty deals would take an hour.
constexpr int Haste = 20;

/// Computers who play to win, at a table with rounds enough.
constexpr auto game =
    "pace=1&intro=1&pause=2500&company=0&seed=1&table=RoundsCount:40,TimeLimit:30,EntryFee:0";

class Deals : public Mediator
{
public:
    Deals()
        : Mediator("Bench.Deals")
    {
        on(NotifConst::MODEL::GAME::DEAL_SNAPSHOT_SUCCESS, [this] { ++ended; });
    }
    int ended = 0;
};

double bareSceneMb()
{
    QByteArray layout;
    QDataStream stream(&layout, QIODevice::WriteOnly);
    stream << layoutOf(TablePlayer::table());
    QProcess scene;
    scene.start(QCoreApplication::applicationDirPath() + "/bare_scene", QStringList());
    scene.write(layout);
    // Closes the pipe once the layout is written, which gives the scene the end of its input.
    scene.closeWriteChannel();
    std::ignore = until([&] { return scene.state() == QProcess::NotRunning; });
    return scene.readAllStandardOutput().trimmed().toDouble();
}

/// Claims nothing, and throws the last tile.
void move()
{
    SpaceMobileFlex& table = TablePlayer::table();
    // It is called at every poll, so it does nothing while an earlier move is under way. The
    // controller is used unchecked here; the caller has to make sure that there is one.
    if (TablePlayer::controller()->makingMove()) return;
    if (TablePlayer::isMyTurn())
        table.dispatch(EventExt(SpaceMobileFlex::TILE_CLICK,
                                QVariant::fromValue(table.getPlayerBySide("s")->concealedArray().last())));
    else if (!table.wordArea("pass").isEmpty())
        table.dispatch(ActionEvent(ActionEvent::ACTION, ActionMenu::MENU_CLICK, QString("pass")));
}

void play(QQuickWindow& window)
{
    Walk walk(window, pictureFolder());
    TablePlayer player(walk);
    const auto deals = std::make_shared<Deals>();
    ApplicationFacade::getInstance().addMediator(deals);
    walk.enterAsGuest();
    walk.control(game);
    player.join(Enum::GameType::HK);
    player.start();
    player.passUntilMyTurn();
    wait(2000);
    const double dealt = residentMb(), bare = bareSceneMb();
    std::printf("game_memory_ratio %.2f ratio\n", dealt / bare);
    std::fprintf(stderr, "MB: dealt table %.0f, bare scene %.0f\n", dealt, bare);
    std::fflush(stdout);

    // Until here the clock ran by itself, at normal speed. From now on the client's time moves by
    // the advance() calls below.
    Scheduler::useManualClock();
    double from = 0;
    for (int deal = 1; deal <= ToDeal; ++deal) {
        player.await("the deal's end", [&] {
            // Each poll gives the client twenty frames of its own time and then 8 ms of real time.
            Scheduler::advance(Haste * Scheduler::FrameMs);
            wait(8);
            if (!TablePlayer::controller()) walk.fail("the table has closed");
            move();
            // The count goes on over all deals and isn't reset, so it is compared with the number
            // of the current one.
            return deals->ended >= deal;
        });
        if (deal == FromDeal) from = residentMb();
        std::fprintf(stderr, "MB after deal %d: %.1f\n", deal, residentMb());
    }
    std::printf("game_memory_growth_mb %.1f MB\n", residentMb() - from);
}

}

// Plays deal after deal against the server on this machine, and prints what memory that takes.
int main(int argc, char** argv)
{
    prepareProcess();
    QGuiApplication application(argc, argv);
    application.setApplicationName("mahjong-bench");
    if (!prepareClient({application.arguments()[0], "--device", "1280x720@326"})) return 2;
    MobileApp root;
    ClientWindow window(root);
    window.show();
    // This doesn't return: it ends the process with 0, or with 1 after an exception, and the
    // window and root are never destroyed.
    playAndEnd([&] { play(window); });
}
