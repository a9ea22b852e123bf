/*
 * Compares the game's table with a plain scene of the same layout. A scripted deal is played
 * first, then both windows draw 120 frames each while things move in them. The printed figures are
 * the ratio of the median frame times, the table's UI time, its draw calls, and how many frames it
 * still shows in five seconds when nothing is moved.
 */
#include "barescene.h"
#include "controls/frame/ui.h"
#include "film.h"
#include "layout.h"
#include "settings/device/desktopplatform.h"
#include "table/demo/scripteddeal.h"
#include "table/demo/tablewindow.h"

#include <QQuickItem>

using namespace mj;

namespace {

constexpr int Moving = 20;
constexpr int Frames = 120;

/// Each visible model of the scene is one draw.
int drawCalls(const QObject* root)
{
    int count = 0;
    for (const QObject* model : root->findChildren<QObject*>())
        count += model->inherits("QQuick3DModel") && model->property("visible").toBool();
    return count;
}

}

void benchTable()
{
    // The frames are drawn by another thread, so that the UI's share can be told.
    qputenv("QSG_RENDER_LOOP", "threaded");
    DesktopPlatform::Options options;
    options.screen = DesktopPlatform::screenFromText("1280x720@326");
    Platform::set(std::make_unique<DesktopPlatform>(options));
    Ui::registerTypes();

    TableWindow table;
    table.show();
    ScriptedDeal deal({});
    deal.steps()[0].play();
    wait(3000);
    deal.steps()[1].play();
    wait(3000);

    SpaceMobileFlex& space = SpaceMobileFlex::getInstance();
    const TileRow& tiles = space.wall.allTiles();
    // The layout is a picture of the moment, so it is taken after both steps of the deal have been
    // played.
    BareScene plain(layoutOf(space));
    plain.show();
    wait(1000);

    // Both take turns, so that whatever else the machine does meets them alike.
    Film ours(table), bare(plain);
    for (int frame = 0; frame < Frames; ++frame) {
        const double sway = 10 * std::sin(frame / 10.0);
        ours.take([&] {
            for (int i = 0; i < Moving; ++i) {
                TilePosition at = tiles[i]->tile3D.position();
                // The sway runs between -10 and 10, so a tile shifts by at most half a unit per
                // frame: at frame 16 it is about 9.996 / 20 = 0.4998. The shifts add up, because
                // each starts from the tile's current position.
                at.x += sway / 20;
                tiles[i]->tile3D.setPosition(at);
            }
        });
        bare.take([&] { plain.sway(sway); });
    }
    // The plain scene goes first, and half a second passes before the count is read, so that
    // frames left over from the movement don't count as frames of a still table.
    plain.hide();
    wait(500);
    const int before = ours.shown();
    wait(5000);

    std::printf("table_frame_ratio %.2f ratio\n", median(ours.frames) / median(bare.frames));
    std::printf("table_ui_ms %.2f ms\n", median(ours.uiTimes));
    std::printf("table_draw_calls %d draws\n", drawCalls(table.rootObject()));
    std::printf("table_still_frames %d frames\n", ours.shown() - before);
    std::fprintf(stderr, "frame ms: table %.1f, bare %.1f; of all threads: table %.1f, bare %.1f\n",
                 median(ours.frames), median(bare.frames), median(ours.cpuTimes), median(bare.cpuTimes));
}
