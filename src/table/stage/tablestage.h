#pragma once

#include "table/furniture/furnituredrawing.h"
#include "table/space/spacemobileflex.h"
#include "table/stage/effectdrawing.h"
#include "table/stage/stagepose.h"
#include "table/stage/tiledrawing.h"

#include <QQuickItem>
#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// Stands between the table and its skin: hands over what the camera sees, and the fingers on it. It follows
/// the table only when that has asked for it, so an unmoving table costs nothing.
class TableStage : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isShown READ isShown NOTIFY followed)
    Q_PROPERTY(bool isRehearsing READ isRehearsing NOTIFY followed)
    Q_PROPERTY(QRectF viewRect READ viewRect NOTIFY followed)
    Q_PROPERTY(QVector3D cameraPosition READ cameraPosition NOTIFY followed)
    Q_PROPERTY(QQuaternion cameraRotation READ cameraRotation NOTIFY followed)
    Q_PROPERTY(double fieldOfView READ fieldOfView CONSTANT)
    Q_PROPERTY(double nearPlane READ nearPlane CONSTANT)
    Q_PROPERTY(double farPlane READ farPlane CONSTANT)
    Q_PROPERTY(QVector3D containerPosition READ containerPosition NOTIFY followed)
    Q_PROPERTY(QVector3D stripsPosition READ stripsPosition NOTIFY followed)
    Q_PROPERTY(bool isClosed READ isClosed NOTIFY followed)
    Q_PROPERTY(QQuick3DTextureData* background READ background CONSTANT)
    Q_PROPERTY(bool hasBackground READ hasBackground NOTIFY followed)
    Q_PROPERTY(QVector2D backgroundPart READ backgroundPart NOTIFY followed)
    Q_PROPERTY(QColor glass READ glass NOTIFY followed)
    Q_PROPERTY(bool isSoftware READ isSoftware NOTIFY driverKnown)
    Q_PROPERTY(mj::FurnitureDrawing* furniture READ furniture CONSTANT)
    Q_PROPERTY(mj::EffectDrawing* effects READ effects CONSTANT)
    Q_PROPERTY(mj::TileDrawing* tiles READ tiles CONSTANT)
    Q_PROPERTY(QQuick3DGeometry* board READ board CONSTANT)
    Q_PROPERTY(QQuick3DGeometry* closedBoard READ closedBoard CONSTANT)
    Q_PROPERTY(QQuick3DGeometry* strips READ strips CONSTANT)
    Q_PROPERTY(QQuick3DGeometry* surroundings READ surroundings CONSTANT)
    Q_PROPERTY(QQuick3DTextureData* tileAtlas READ tileAtlas CONSTANT)
    Q_PROPERTY(QQuick3DTextureData* ground READ ground CONSTANT)
public:
    explicit TableStage(QQuickItem* parent = nullptr);
    ~TableStage() override;

    bool isShown() const { return m_table.isShown(); }
    /// A new stage draws one frame unseen: the shaders are made and the pictures sent before the first game.
    bool isRehearsing() const { return m_isRehearsing; }
    QRectF viewRect() const { return m_table.viewRect(); }
    QVector3D cameraPosition() const { return m_camera.position; }
    QQuaternion cameraRotation() const { return m_camera.rotation; }
    double fieldOfView() const { return m_table.camera.fieldOfView; }
    double nearPlane() const { return m_table.camera.nearPlane; }
    double farPlane() const { return m_table.camera.farPlane; }
    QVector3D containerPosition() const { return StagePose::of(m_table.container.position).position; }
    QVector3D stripsPosition() const { return StagePose::of(m_table.wallSlots.position).position; }
    /// Nobody can look into the board.
    bool isClosed() const { return m_table.wallSlots.position.y == 0 && m_table.middle.position.y == 0; }
    QQuick3DTextureData* background() { return &m_background; }
    bool hasBackground() const { return !m_table.background().isNull(); }
    /// What the view shows of its width and height.
    QVector2D backgroundPart() const;
    /// The body of translucent tiles.
    QColor glass() const;
    /// There is no graphics chip.
    bool isSoftware() const { return m_isSoftware; }
    FurnitureDrawing* furniture() { return &m_furniture; }
    EffectDrawing* effects() { return &m_effects; }
    TileDrawing* tiles() { return &m_tiles; }
    QQuick3DGeometry* board() { return &m_board; }
    QQuick3DGeometry* closedBoard() { return &m_closedBoard; }
    QQuick3DGeometry* strips() { return &m_strips; }
    QQuick3DGeometry* surroundings() { return &m_surroundings; }
    QQuick3DTextureData* tileAtlas() { return &m_tileAtlas; }
    QQuick3DTextureData* ground() { return &m_ground; }

Q_SIGNALS:
    void followed();
    void driverKnown();

protected:
    void itemChange(ItemChange change, const ItemChangeData& value) override;
    void updatePolish() override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseUngrabEvent() override;
    void hoverMoveEvent(QHoverEvent* event) override;
    void hoverLeaveEvent(QHoverEvent* event) override;
    void wheelEvent(QWheelEvent* event) override;

private:
    void setDriver(const QString& name);

    /// The stage that a change of the table wakes; a new skin may come before the old one has gone.
    static inline TableStage* s_awake = nullptr;

    SpaceMobileFlex& m_table;
    StagePose m_camera;
    TileDrawing m_tiles;
    FurnitureDrawing m_furniture;
    EffectDrawing m_effects{m_table.gameResults};
    StageShape m_board;
    StageShape m_closedBoard;
    StageShape m_strips;
    StageShape m_surroundings;
    StagePicture m_tileAtlas;
    StagePicture m_ground;
    StagePicture m_background;
    qint64 m_backgroundKey = 0;
    bool m_isSoftware = false;
    bool m_isRehearsing = true;
};

}
