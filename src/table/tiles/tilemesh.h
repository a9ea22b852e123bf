#pragma once

#include "base/arrival.h"
#include "base/eventdispatcher.h"
#include "base/name.h"
#include "base/tween.h"
#include "settings/vocabulary/enum.h"
#include "table/tiles/tile.h"
#include "table/tiles/tile3d.h"
#include "table/tiles/tileposition.h"

#include <QColor>
#include <QRectF>

#include <limits>
#include <optional>

namespace mj {

class GameTile;

/// One move of a tile. What is left out stays as it is.
struct MntParams {
    static constexpr double Keep = std::numeric_limits<double>::max();

    double x = Keep;
    double y = Keep;
    double z = Keep;
    double rx = Keep;
    double ry = Keep;
    double rz = Keep;
    double scale = Keep;
    bool immediate = false;
    /// Along the tile's own up axis, in immediate moves only.
    double moveUp = Keep;
    /// In seconds, as the delay.
    double duration = 0.3;
    double delay = 0;
    std::optional<QEasingCurve> ease = {};
    Overwrite overwrite = Overwrite::Auto;
    /// Goes on an arc; needs x and z.
    bool needYMult = false;
};

/// What is drawn of a tile: where it is, its pictures in the tile atlas and its colours. The stage reads it.
class TileMesh : public EventDispatcher
{
    Q_OBJECT
public:
    static constexpr Name TWEEN_COMPLETE{u"tileTweenComplete"};

    enum class BlendMode { Normal, Additive, Alpha, Multiply };
    /// Added to the colours of the body, 0 to 255 each.
    struct Tint {
        int red = 0;
        int green = 0;
        int blue = 0;
        bool operator==(const Tint&) const = default;
    };

    /// The faces, Enum::TileStyle, and the backs, Enum::TileTheme. Tiles take them over in updateTexture().
    static inline int tileStyle = Enum::TileStyle::BIG_NUMBERS;
    static inline int tileTheme = Enum::TileTheme::WOOD;
    /// TileGeometryType; for the tiles made from now on.
    static inline int geometryType = TileGeometryType::JAPANESE;
    static inline bool disableAnimation = false;
    /// A defined joker shows the joker's face instead of a tint.
    static inline bool useJokerImageForDefinedTiles = false;
    /// The translucent body of washizu tiles.
    static inline QColor tileBodyColor = QColor(0xFF, 0xFF, 0xFF);
    static inline double tileBodyAlpha = 0.4;

    /// The tile that it belongs to.
    explicit TileMesh(GameTile* extra = nullptr);
    GameTile* const extra;
    /// The shape that it was made with, TileGeometryType.
    const int shape;

    const TilePosition& position() const { return m_position; }
    /// For hands and physics that hold the tile themselves; running moves go on.
    void setPosition(const TilePosition& position);
    bool isVisible() const { return m_visible; }
    void setVisible(bool visible);

    /// When it came, or will come, to the place where it lies or flies to. Lifting or turning it is no move.
    Arrival arrival;
    /// How far it has slid since the moment that the player's finger reacts to; only for a tile that had been
    /// in sight and now slides along its row.
    std::optional<double> slidLately() const;
    /// Moves the tile, at once or in a tween. An arc ends with the action TWEEN_COMPLETE.
    void moveAndTransform(const MntParams& move);
    void stopAllTweens() { Tween::killAll(this); }
    /// This very move is under way.
    bool isHeadingFor(const MntParams& move) const;
    bool isOnArc() const { return m_isArc && Tween::isRunning(this); }
    /// The end of the last move, as it was given: MntParams::Keep where it left a value alone.
    const TilePosition& target() const { return m_target; }

    void changeTile(const TileData& identity);
    /// Takes over a new style or theme.
    void updateTexture();
    const TileData& identity() const { return m_identity; }
    /// The name of its face in the tile atlas.
    const QString& currentTileRegion() const { return m_face; }
    /// Face and back as parts of the atlas, 0 to 1 from its upper left corner; empty before the atlas is
    /// loaded.
    const QRectF& faceArea() const { return m_faceArea; }
    const QRectF& backArea() const { return m_backArea; }
    static QString faceRegion(const TileData& identity, int style);

    /// "washizu" or "regular", which stands for all else.
    QString tileType() const { return m_washizu ? "washizu" : "regular"; }
    void setTileType(const QString& type);
    const Tint& tint() const { return m_tint; }
    void changeTileColor(int red, int green, int blue);
    BlendMode blendMode() const { return m_blendMode; }
    void setBlendMode(BlendMode mode);
    /// TileEffect::EffectTypes or null; shown at the lower edge of the tile.
    const QString& effectType() const { return m_effectType; }
    void setEffectType(const QString& type);

    bool isLight = false;

private:
    struct Slide {
        double from;
        double to;
        double begin;
        double ms;
    };

    TilePosition m_position;
    TilePosition m_target;
    std::optional<Slide> m_slide;
    TileData m_identity;
    QString m_face;
    QRectF m_faceArea;
    QRectF m_backArea;
    QString m_effectType;
    Tint m_tint;
    BlendMode m_blendMode = BlendMode::Normal;
    bool m_isArc = false;
    bool m_visible = true;
    bool m_washizu = false;
};

using TileZ = TileMesh;

}
