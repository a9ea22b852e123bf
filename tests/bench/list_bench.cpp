/*
 * Measures a game list of 500 tables, first while it scrolls and then while its whole content is
 * replaced. Scrolling takes 600 frames, and those over 33 ms are counted; the 41 replacements give
 * a median. When the software backend isn't chosen yet, benchList() runs itself again in a child
 * process, which measures and prints, and the parent only checks its exit code.
 */
#include "base/failure.h"
#include "lobby/gameslist/gameslist.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/states.h"
#include "shell/rooms.h"
#include "support/fakeplatform.h"
#include "support/windowdriver.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QProcess>
#include <QQmlEngine>
#include <QQuickView>

#include <algorithm>
#include <cstdio>

using namespace mj;

namespace {

constexpr int Tables = 500;
constexpr int Changed = 10;

std::shared_ptr<OnlineGameDTO> table(int id)
{
    const auto table = std::make_shared<OnlineGameDTO>();
    table->GameId = id;
    table->GameTypeId = Enum::GameType::HK;
    table->Name = "Table " + QString::number(id);
    table->StateId = States::Game::WAITING;
    table->EastId = id;
    table->EastName = "Player " + QString::number(id);
    table->EntryFee = id;
    table->PrizeFund = id * 3.8;
    return table;
}

/// As the server would send it: all records are new, and in some something has happened.
ModelList<OnlineGameModel> list(int round)
{
    auto tables = ModelList<OnlineGameModel>::empty();
    for (int i = 0; i < Tables; ++i) {
        const auto record = table(i + 1);
        // Every fiftieth record differs from its plain form: in round 1 these are i = 49, 99 and
        // so on, so table 50 has a fee of 51. In the next round they fall back and their
        // neighbours change, so twenty rows differ between two later rounds. Round 0 adds nothing.
        if ((i + round) % (Tables / Changed) == 0) record->EntryFee += round;
        tables.append(std::make_shared<OnlineGameModel>(record));
    }
    return tables;
}

double ms(const QElapsedTimer& timer)
{
    return double(timer.nsecsElapsed()) / 1e6;
}

}

// A frame is all that is done for it: new rows, their layout and the drawing by the processor.
void benchList()
{
    // How windows are drawn is settled once in a process, and the table needs the other way.
    if (qEnvironmentVariable("QT_QUICK_BACKEND") != "software") {
        qputenv("QT_QUICK_BACKEND", "software");
        // The argument is "benchList", by which main() picks this benchmark alone. The child finds
        // the variable set and passes this branch. A child that can't start or crashes gives a
        // negative result, which counts as failure too.
        const int failed = QProcess::execute(QCoreApplication::applicationFilePath(), {__func__});
        // Later benchmarks in this process, and the programs they start, would otherwise inherit
        // the software backend.
        qunsetenv("QT_QUICK_BACKEND");
        if (failed) throw Failure("its process has failed");
        return;
    }
    FakePlatform::install("phone");
    registerRooms();
    const auto games = makeView<GamesList>();
    games->setStyleName("phone");
    games->setSelectedType(Enum::GameType::HK);
    CoreSettings::HELP_OVERLAYS.gamesList = false;

    QQuickView window;
    window.engine()->addImportPath("qrc:/qml");
    window.setResizeMode(QQuickView::SizeRootObjectToView);
    window.resize(Platform::instance().resolution());
    window.setInitialProperties({{"host", QVariant::fromValue<QObject*>(games.get())}});
    window.setSource(games->skin());
    window.show();
    const WindowDriver driver(window);
    games->setGamesList(list(0));
    QQuickItem* rows = driver.waitFor("gamesGoup");
    if (!rows) throw Failure("there is no list");
    driver.wait(300);

    QElapsedTimer timer;
    int slow = 0, frames = 0;
    double y = 0;
    for (const double step : {15.0, 60.0, 240.0, -60.0})
        for (int i = 0; i < 150; ++i, ++frames) {
            rows->setProperty("contentY", y += step);
            timer.start();
            driver.wait(0);
            // grabWindow() renders before it returns, so the time includes the drawing.
            window.grabWindow();
            slow += ms(timer) > 33;
        }
    std::vector<double> refreshes;
    for (int round = 1; round <= 41; ++round) {
        // The new records are made before the timer starts, so their making isn't measured.
        const auto tables = list(round);
        timer.start();
        games->setGamesList(tables);
        driver.wait(0);
        window.grabWindow();
        refreshes.push_back(ms(timer));
    }
    std::sort(refreshes.begin(), refreshes.end());
    std::printf("list_scroll_slow_frames %d of %d frames\nlist_refresh_ms %.1f ms\n", slow, frames,
                refreshes[refreshes.size() / 2]);
}
