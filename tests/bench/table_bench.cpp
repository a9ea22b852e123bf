#include "controls/frame/ui.h"
#include "settings/device/desktopplatform.h"
#include "table/demo/scripteddeal.h"
#include "table/demo/tablewindow.h"
#include "table/stage/stagepose.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QEventLoop>
#include <QQmlComponent>
#include <QQmlContext>
#include <QQmlEngine>
#include <QQuickItem>
#include <QTimer>

#include <algorithm>
#include <ctime>

using namespace mj;

namespace {

constexpr int Moving = 20;
constexpr int Frames = 120;

/// The plainest way to draw as many boxes from the same place.
constexpr char boxes[] = R"(
import QtQuick
import QtQuick3D
View3D {
    id: view
    property var places: []
    property real sway: 0
    environment: SceneEnvironment {
        backgroundMode: SceneEnvironment.Color
        clearColor: "darkgreen"
        antialiasingMode: SceneEnvironment.MSAA
        antialiasingQuality: SceneEnvironment.High
    }
    PerspectiveCamera {
        position: eye.position
        rotation: eye.rotation
        fieldOfView: 16
        clipNear: 128
        clipFar: 5120
    }
    DirectionalLight { eulerRotation.x: -60 }
    Model {
        source: "#Rectangle"
        scale: Qt.vector3d(8, 8, 1)
        eulerRotation.x: -90
        materials: DefaultMaterial { diffuseColor: "green" }
    }
    Repeater3D {
        model: view.places
        Model {
            source: "#Cube"
            scale: Qt.vector3d(0.35, 0.18, 0.44)
            position: Qt.vector3d(modelData.x + (index < 20 ? view.sway : 0), modelData.y, modelData.z)
            materials: DefaultMaterial { diffuseColor: "ivory" }
        }
    }
}
)";

double median(std::vector<double> values)
{
    std::sort(values.begin(), values.end());
    return values[values.size() / 2];
}

double clockMs(clockid_t clock)
{
    timespec time{};
    clock_gettime(clock, &time);
    return double(time.tv_sec) * 1000 + double(time.tv_nsec) / 1e6;
}

double threadMs()
{
    return clockMs(CLOCK_THREAD_CPUTIME_ID);
}
double processMs()
{
    return clockMs(CLOCK_PROCESS_CPUTIME_ID);
}

/// Draws frame after frame of a window and times them.
class Film
{
public:
    explicit Film(QQuickWindow& window)
        : m_window(window)
    {
        QObject::connect(&window, &QQuickWindow::frameSwapped, &m_context, [this] { ++m_shown; });
    }

    int shown() const { return m_shown; }
    /// One frame after a change; milliseconds.
    template <class Change>
    void take(Change change)
    {
        const int before = m_shown;
        const double ui = threadMs();
        const double cpu = processMs();
        QElapsedTimer timer;
        timer.start();
        change();
        m_window.update();
        while (m_shown == before)
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        frames.push_back(double(timer.nsecsElapsed()) / 1e6);
        uiTimes.push_back(threadMs() - ui);
        cpuTimes.push_back(processMs() - cpu);
    }

    std::vector<double> frames;
    std::vector<double> uiTimes;
    std::vector<double> cpuTimes;

private:
    QQuickWindow& m_window;
    QObject m_context;
    int m_shown = 0;
};

void wait(int ms)
{
    QEventLoop loop;
    QTimer::singleShot(ms, &loop, &QEventLoop::quit);
    loop.exec();
}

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
    QVariantList places;
    for (const GameTile* tile : tiles) {
        const TilePosition& at = tile->tile3D.position();
        places << QVariant::fromValue(StagePose::of({at.x, at.y - 22, at.z}).position);
    }
    QQuickView plain;
    const StagePose eye = StagePose::of(space.camera);
    plain.rootContext()->setContextProperty("eye",
                                            QVariantMap{{"position", QVariant::fromValue(eye.position)},
                                                        {"rotation", QVariant::fromValue(eye.rotation)}});
    QQmlComponent component(plain.engine());
    component.setData(boxes, {});
    plain.setResizeMode(QQuickView::SizeRootObjectToView);
    plain.resize(1280, 720);
    QObject* scene = component.create(plain.rootContext());
    plain.setContent({}, &component, scene);
    scene->setProperty("places", places);
    plain.show();
    wait(1000);

    // Both take turns, so that whatever else the machine does meets them alike.
    Film ours(table), bare(plain);
    for (int frame = 0; frame < Frames; ++frame) {
        const double sway = 10 * std::sin(frame / 10.0);
        ours.take([&] {
            for (int i = 0; i < Moving; ++i) {
                TilePosition at = tiles[i]->tile3D.position();
                at.x += sway / 20;
                tiles[i]->tile3D.setPosition(at);
            }
        });
        bare.take([&] { scene->setProperty("sway", sway); });
    }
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
