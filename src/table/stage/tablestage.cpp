/*
 * Connects the state of the table with the scene that draws it. A wake from Repaint asks for a
 * polish, and updatePolish() then brings furniture, camera, background, tiles and effects up to
 * date and reports that with followed(). Pointer events go the other way, straight to the table.
 * The name of the graphics driver is fetched once a window is there, from the thread that draws,
 * and comes back through setDriver().
 */
#include "table/stage/tablestage.h"

#include "table/space/repaint.h"
#include "table/stage/tableground.h"
#include "table/tiles/texturepack.h"

#include <QOpenGLContext>
#include <QOpenGLFunctions>
#include <QQuickWindow>

namespace mj {

TableStage::TableStage(QQuickItem* parent)
    : QQuickItem(parent)
    , m_table(SpaceMobileFlex::getInstance())
    , m_furniture(m_table.furniture())
    , m_board(TableGround::board())
    , m_closedBoard(TableGround::closedBoard())
    , m_strips(TableGround::strips())
    , m_surroundings(TableGround::surroundings())
{
    setAcceptedMouseButtons(Qt::LeftButton);
    setAcceptHoverEvents(true);
    m_tileAtlas.shareImage(TexturePack::fAtlas.texture);
    m_ground.setImage(TableGround::picture(TexturePack::boardTextureATF));
    Repaint::take();
    Repaint::setWake([this] { polish(); });
    s_awake = this;
    polish();
}

TableStage::~TableStage()
{
    // A stage made later has taken over the wake; an older one that goes after that must not
    // switch it off.
    if (s_awake != this) return;
    Repaint::setWake({});
    s_awake = nullptr;
}

QVector2D TableStage::backgroundPart() const
{
    const QSizeF picture = m_table.background().size();
    // The view's shape is fitted into the picture, so at least one side is used in full. A picture
    // of 2000 by 1000 behind a square view gives 1000 by 1000, and so (0.5, 1).
    const QSizeF shown = viewRect().size().scaled(picture, Qt::KeepAspectRatio);
    return {float(shown.width() / picture.width()), float(shown.height() / picture.height())};
}

QColor TableStage::glass() const
{
    QColor color = TileMesh::tileBodyColor;
    color.setAlphaF(float(TileMesh::tileBodyAlpha));
    return color;
}

void TableStage::itemChange(ItemChange change, const ItemChangeData& value)
{
    QQuickItem::itemChange(change, value);
    // The window is null when the item leaves its scene.
    if (change != ItemSceneChange || !value.window) return;
    // The driver can only be asked where frames are drawn.
    const auto ask = [this] {
        const QOpenGLContext* context = QOpenGLContext::currentContext();
        // Without OpenGL no context is current, and setDriver() is not called from here.
        if (!context) return;
        const auto* name = context->functions()->glGetString(GL_RENDERER);
        // The name is copied into a string and queued to the item's own thread, where setDriver()
        // may touch the table and polish.
        QMetaObject::invokeMethod(
            this,
            [this, name = QString::fromLatin1(reinterpret_cast<const char*>(name))] { setDriver(name); },
            Qt::QueuedConnection);
    };
    connect(value.window, &QQuickWindow::beforeRendering, this, ask,
            Qt::ConnectionType(Qt::DirectConnection | Qt::SingleShotConnection));
}

void TableStage::setDriver(const QString& name)
{
    m_table.driverInfo = name;
    // These renderers draw on the processor.
    m_isSoftware = name.contains("llvmpipe") || name.contains("softpipe") || name.contains("SwiftShader");
    Q_EMIT driverKnown();
    // The frame that asked is being drawn, and the next one waits for it.
    m_isRehearsing = false;
    polish();
}

void TableStage::updatePolish()
{
    Repaint::take();
    m_furniture.follow(m_table.furniture());
    // Has to come before the tiles, which are given the camera's position.
    m_camera = StagePose::of(m_table.camera);
    // The key changes with the picture's content, so an unchanged background is not converted and
    // handed over again at every polish.
    if (m_backgroundKey != m_table.background().cacheKey()) {
        m_backgroundKey = m_table.background().cacheKey();
        m_background.setImage(m_table.background());
    }
    if (isShown())
        m_tiles.follow(m_table.wall.allTiles(), m_camera.position - containerPosition(),
                       m_table.gameResults.lightBehind());
    else if (m_isRehearsing)
        m_tiles.rehearse();
    // Called even when nothing is shown: an empty list hides the layers, and the copiers still get
    // their turn.
    m_effects.follow(isShown() ? m_table.effects() : QList<Sprite>());
    // Comes last, so that whoever listens finds everything above up to date.
    Q_EMIT followed();
}

void TableStage::mousePressEvent(QMouseEvent* event)
{
    m_table.pointerPressed(event->position(), event->modifiers() & Qt::ControlModifier);
}

void TableStage::mouseMoveEvent(QMouseEvent* event)
{
    m_table.pointerMoved(event->position());
}

void TableStage::mouseReleaseEvent(QMouseEvent* event)
{
    m_table.pointerReleased(event->position());
}

void TableStage::mouseUngrabEvent()
{
    // The grab can be lost to another item, which ends a press without a release.
    m_table.pointerCancelled();
}

void TableStage::hoverMoveEvent(QHoverEvent* event)
{
    // Qt repeats the last place of a finger or a mouse with every frame: a tapped board would stay faded.
    if (event->position() != event->oldPosF()) m_table.pointerMoved(event->position());
}

void TableStage::hoverLeaveEvent(QHoverEvent*)
{
    m_table.pointerLeft();
}

void TableStage::wheelEvent(QWheelEvent* event)
{
    // A notch of a common wheel counts 120 and gives 1; finer steps give fractions, such as 30 /
    // 120 = 0.25.
    m_table.wheelTurned(event->angleDelta().y() / 120.0, event->modifiers() & Qt::ControlModifier);
}

}
