/*
 * Makes one piece for each mesh, sorts it by whether it shows a view, and later passes new meshes
 * on to the pieces by their index.
 */
#include "table/furniture/furnituredrawing.h"

#include "table/tiles/texturepack.h"

namespace mj {

FurnitureDrawing::FurnitureDrawing(const QList<MeshData>& meshes)
{
    m_middle.shareImage(TexturePack::middleTextureATF.texture);
    m_dice.setImage(TexturePack::uvDice);
    for (const MeshData& mesh : meshes) {
        m_pieces << new FurniturePiece(this);
        (mesh.picture == MeshData::Picture::View ? m_plates : m_solids) << m_pieces.last();
    }
    follow(meshes);
}

void FurnitureDrawing::follow(const QList<MeshData>& meshes)
{
    for (int i = 0; i < meshes.size(); ++i)
        m_pieces[i]->follow(meshes[i]);
}

}
