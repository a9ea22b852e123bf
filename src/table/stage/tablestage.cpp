#include "table/stage/tablestage.h"

#include "table/core/repaint.h"
#include "table/core/texturepack.h"
#include "table/stage/tableground.h"

namespace mj {

TableStage::TableStage(QQuickItem* parent)
    : QQuickItem(parent)
    , m_table(SpaceMobileFlex::getInstance())
    , m_board(TableGround::board())
    , m_strips(TableGround::strips())
{
    setAcceptedMouseButtons(Qt::LeftButton);
    setAcceptHoverEvents(true);
    m_tileAtlas.setImage(TexturePack::fAtlas.texture);
    m_ground.setImage(TableGround::picture(TexturePack::boardTextureATF));
    Repaint::take();
    Repaint::setWake([this] { polish(); });
    polish();
}

TableStage::~TableStage()
{
    Repaint::setWake({});
}

QColor TableStage::glass() const
{
    QColor color = TileMesh::tileBodyColor;
    color.setAlphaF(float(TileMesh::tileBodyAlpha));
    return color;
}

void TableStage::updatePolish()
{
    Repaint::take();
    m_camera = StagePose::of(m_table.camera);
    if (isShown()) m_tiles.follow(m_table.wall.allTiles());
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
    m_table.pointerCancelled();
}

void TableStage::hoverMoveEvent(QHoverEvent* event)
{
    m_table.pointerMoved(event->position());
}

void TableStage::wheelEvent(QWheelEvent* event)
{
    m_table.wheelTurned(event->angleDelta().y() / 120.0, event->modifiers() & Qt::ControlModifier);
}

}
