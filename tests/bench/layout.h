/*
 * Packs the positions of the wall's tiles and the pose of the camera into a QVariantMap, which can
 * be handed to a scene directly or sent through a QDataStream to another process.
 */
#pragma once

#include "table/space/spacemobileflex.h"
#include "table/stage/stagepose.h"

/// Where a table's tiles and its camera are now, for a BareScene.
inline QVariantMap layoutOf(mj::SpaceMobileFlex& space)
{
    using namespace mj;
    QVariantList places;
    for (const GameTile* tile : space.wall.allTiles()) {
        const TilePosition& at = tile->tile3D.position();
        places << QVariant::fromValue(StagePose::of({at.x, at.y - 22, at.z}).position);
    }
    const StagePose eye = StagePose::of(space.camera);
    return {{"places", places},
            {"eye", QVariantMap{{"position", QVariant::fromValue(eye.position)},
                                {"rotation", QVariant::fromValue(eye.rotation)}}}};
}
