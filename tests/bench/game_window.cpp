#include "barescene.h"
#include "controls/frame/mapplication.h"
#include "film.h"
#include "layout.h"
#include "play/controller/qelgamemediator.h"
#include "playing.h"
#include "settings/vocabulary/notifconst.h"
#include "shell/clientwindow.h"
#include "shell/startoptions.h"
#include "support/until.h"
#include "ways/tableplayer.h"

#include <QGuiApplication>
#include <QMouseEvent>

#include <atomic>
#include <cstdio>

using namespace mj;

namespace {

/// In one run of five or so the bare scene is drawn a third slower from first frame to last, for no reason of
/// ours: so it gets several windows, and the median of what they say counts.
constexpr int Rounds = 7;
constexpr int Frames = 40;

/// The player is east and holds nothing that glows. Each drawn tile is thrown, until south throws the third
/// one for a pung.
constexpr auto game = "computers=passive&pace=100&company=0&seat=e"
                      "&east=11 12 14 15 17 18 21 22 24 25 27 33 33"
                      "&draws=39 19 29 39 38 19 29 38 37 19 29 37 36 31 31 38 39 33";
constexpr int ownDraws[] = {39, 38, 37, 36, 39};

/// Times the way from the server's answer to a join to the first frame with the table and its screen.
class Entrance : public Mediator
{
public:
    Entrance()
        : Mediator("Bench.Entrance")
    {
        on(NotifConst::MODEL::GAME::JOIN_GAME_SUCCESS, [this] { m_sinceAnswer.start(); });
    }

    void watch(QQuickWindow& window)
    {
        // Both run on the render thread; during the first, the UI thread stands still.
        connect(
            &window, &QQuickWindow::beforeSynchronizing, this, [this] { m_isComplete = isComplete(); },
            Qt::DirectConnection);
        connect(
            &window, &QQuickWindow::frameSwapped, this,
            [this] {
                if (m_isComplete && ms == 0) ms = double(m_sinceAnswer.nsecsElapsed()) / 1e6;
            },
            Qt::DirectConnection);
    }

    std::atomic<double> ms = 0;

private:
    bool isComplete() const
    {
        if (!m_sinceAnswer.isValid()) return false;
        const View* stage = MApplication::instance()->stage();
        return qobject_cast<ITableView*>(MApplication::instance()->navigator()->activeView()) && stage &&
               stage->isVisible() && TablePlayer::table().isShown();
    }

    QElapsedTimer m_sinceAnswer;
    bool m_isComplete = false;
};

/// Times each lifted finger until the client has handed a move to the network, which it does before the
/// event's delivery ends.
class Taps : public QObject
{
public:
    std::vector<double> ms;

protected:
    bool eventFilter(QObject* window, QEvent* event) override
    {
        if (event->type() != QEvent::MouseButtonRelease) return false;
        QElapsedTimer timer;
        timer.start();
        window->event(event);
        if (TablePlayer::controller()->makingMove()) ms.push_back(double(timer.nsecsElapsed()) / 1e6);
        return true;
    }
};

int stillFrames(QQuickWindow& window)
{
    // The tiles settle, and the greeting goes. The clock would draw the panel each second; so it goes, too.
    wait(8000);
    TablePlayer::controller()->_qelGameGUI->setTurn({});
    wait(1000);
    const Film film(window);
    wait(5000);
    return film.shown();
}

void filmTheClaim(QQuickWindow& window)
{
    // A practice table hurries nobody; any other shows its seconds.
    TablePlayer::controller()->_qelGameGUI->setTurn(
        {.waits = ShownTurn::Waits::ForClaims, .side = "s", .isMine = true, .time = MoveTimeout(30)});
    TablePlayer::table().runTimer(30);
    const QVariantMap layout = layoutOf(TablePlayer::table());
    // By hand, so that the game draws no frame of its own accord while the bare scene has its turn.
    Scheduler::useManualClock();

    std::vector<double> frames, cpuTimes, uiTimes;
    for (int round = 0; round < Rounds; ++round) {
        BareScene plain(layout);
        plain.show();
        wait(1000);
        Film ours(window), bare(plain);
        for (int frame = 0; frame < Frames; ++frame) {
            ours.take([] { Scheduler::advance(Scheduler::FrameMs); });
            bare.take([&] { plain.sway(10 * std::sin(frame / 10.0)); });
        }
        frames.push_back(median(ours.frames) / median(bare.frames));
        cpuTimes.push_back(median(ours.cpuTimes) / median(bare.cpuTimes));
        uiTimes.push_back(median(ours.uiTimes));
        std::fprintf(stderr, "frame ms: game %.1f, bare %.1f; of all threads: game %.1f, bare %.1f\n",
                     median(ours.frames), median(bare.frames), median(ours.cpuTimes), median(bare.cpuTimes));
    }
    std::printf("game_frame_ratio %.2f ratio\n", median(frames));
    std::printf("game_cpu_ratio %.2f ratio\n", median(cpuTimes));
    std::printf("game_ui_ms %.2f ms\n", median(uiTimes));
}

void play(QQuickWindow& window, const Entrance& entrance)
{
    Walk walk(window, pictureFolder());
    TablePlayer player(walk);
    walk.enterAsGuest();
    walk.control(game);
    player.practise(Enum::GameType::HK);
    player.await("the first frame", [&] { return entrance.ms > 0; });
    std::printf("game_enter_ms %.0f ms\n", entrance.ms.load());
    std::printf("game_still_frames %d frames\n", stillFrames(window));

    Taps taps;
    window.installEventFilter(&taps);
    for (int kind : ownDraws)
        player.discard(kind);
    if (taps.ms.empty()) walk.fail("no tap was a move");
    std::printf("game_tap_ms %.2f ms\n", median(taps.ms));

    player.awaitWord("pung");
    filmTheClaim(window);
}

}

// Plays the beginning of a practice game against the server on this machine, and prints what it has measured.
int main(int argc, char** argv)
{
    prepareProcess();
    QGuiApplication application(argc, argv);
    application.setApplicationName("mahjong-bench");
    if (!prepareClient({application.arguments()[0], "--device", "1280x720@326"})) return 2;
    MobileApp root;
    // Before all others, so that their work on the answer counts.
    const auto entrance = std::make_shared<Entrance>();
    ApplicationFacade::getInstance().addMediator(entrance);
    ClientWindow window(root);
    entrance->watch(window);
    window.show();
    playAndEnd([&] { play(window, *entrance); });
}
