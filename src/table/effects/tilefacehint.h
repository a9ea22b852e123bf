#pragma once

#include "table/effects/effectcanvas.h"
#include "table/space/tableobject.h"
#include "table/tiles/gametile.h"

namespace mj {

/// An enlarged copy of a tile that floats for a moment beside a hand or above the slot.
class TileFaceHint : public QObject, public TableObject
{
public:
    /// Enum::TileStyle, and Enum::TileTheme for the hints made from now on.
    static inline int tileStyle = Enum::TileStyle::BIG_NUMBERS;
    static inline int tileTheme = Enum::TileTheme::WOOD;
    /// TileGeometryType. Another one gives all tiles its sizes at once.
    static int geometryType() { return s_geometryType; }
    static void setGeometryType(int type);

    TileFaceHint();

    bool isShown() const { return visible; }
    /// Also ends a fade.
    void hide();
    /// Of the face; a washizu body has half of it.
    double alpha = 1;
    /// "washizu" or "regular".
    QString tileType() const { return m_washizu ? "washizu" : "regular"; }
    const QString& faceRegion() const { return m_face; }

    /// Throws for a face that the atlas lacks.
    void changeTile(const TileData& tile);
    /// Moves on from where it stands: beside the hand of a side, or above the "slot".
    void showTile(const TileData& tile, const QString& where);
    void draw(EffectCanvas& canvas) const;

private:
    static inline int s_geometryType = TileGeometryType::JAPANESE;

    const QString m_back = "tileBack_" + QString::number(tileTheme);
    QString m_face;
    /// The face, and the back, cut out of the atlas.
    QImage m_faceCard;
    QImage m_backCard;
    bool m_washizu = false;
};

}
