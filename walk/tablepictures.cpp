/*
 * Plays deals on a visible table window and writes PNG files, first of the table details and then
 * of the chosen steps of each deal. The window has to be exposed before anything is grabbed. From
 * then on the Scheduler runs on a manual clock, so a step takes exactly the time it states, and
 * the real clock is put back at the end.
 */
#include "tablepictures.h"

#include "base/scheduler.h"
#include "table/demo/scripteddeal.h"
#include "table/demo/tablewindow.h"
#include "tabledetails.h"

#include <QCoreApplication>
#include <QDir>
#include <QPainter>

#include <cstdio>

using namespace mj;

namespace {

struct Deal {
    const char* name;
    ScriptedDeal::Options options;
    /// All steps, or only some of them.
    QStringList steps = {};
};

namespace Style = Enum::TileStyle;
// A deal without a list of steps is pictured at every step; "american" is played in full too, but
// pictured only at "reveal".
const Deal deals[] = {
    {"four", {}},
    {"japanese", {.tileStyle = Style::JAPANESE, .tileTheme = Enum::TileTheme::BAMBOO}},
    {"three", {.players = 3, .tileStyle = Style::CLASSIC}, {"hands", "promoted-kong", "reveal"}},
    {"two",
     {.players = 2, .tileStyle = Style::TOURNAMENT, .tileTheme = Enum::TileTheme::DARKWOOD},
     {"hands", "promoted-kong", "reveal"}},
    {"american", {.tileStyle = Style::AMERICAN, .tileTheme = Enum::TileTheme::MARBLE}, {"reveal"}},
};

/// South and west above, north and east below. No time passes.
QImage fromAllSeats(QQuickWindow& window)
{
    SmoothHoverController& eye = *SpaceMobileFlex::getInstance().controller;
    const QSize size = window.size();
    QImage sheet(size * 2, QImage::Format_RGB32);
    QPainter painter(&sheet);
    // Seat 0 comes last so that the eye is back at angle 0 when the next step is played. The place
    // on the sheet follows from the seat number: seat 3 goes to column 1, row 1.
    for (int seat : {1, 2, 3, 0}) {
        eye.setPanAngle(seat * 90);
        eye.update(false);
        painter.drawImage(QPoint(seat % 2 * size.width(), seat / 2 * size.height()), window.grabWindow());
    }
    return sheet;
}

}

void takeTablePictures(const QString& folder, bool detailsOnly)
{
    if (!QDir().mkpath(folder)) throw std::runtime_error("cannot make " + folder.toStdString());
    TableWindow window;
    window.show();
    // Waiting for events lets the loop sleep until the window system reports the window as
    // exposed.
    while (!window.isExposed())
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    Scheduler::useManualClock();
    const auto save = [&](const QImage& picture, const QString& name) {
        const QString file = QString("%1/%2.png").arg(folder, name);
        if (!picture.save(file)) throw std::runtime_error("cannot write " + file.toStdString());
        std::printf("  %s\n", qPrintable(file));
        // The line appears at once even when the output goes to a pipe, where it would otherwise
        // stay in the buffer.
        std::fflush(stdout);
    };
    showTableDetails([&](const QString& name) { save(window.grabWindow(), name); });
    for (const Deal& deal : deals) {
        if (detailsOnly) break;
        ScriptedDeal script(deal.options);
        for (const ScriptedDeal::Step& step : script.steps()) {
            step.play();
            Scheduler::advance(step.seconds * 1000);
            // A step that is not pictured has still been played and its time has passed, because
            // later steps build on the table it leaves.
            if (!deal.steps.isEmpty() && !deal.steps.contains(step.name)) continue;
            save(fromAllSeats(window), QString("%1-%2").arg(deal.name, step.name));
        }
    }
    Scheduler::useRealClock();
}
