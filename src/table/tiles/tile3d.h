#pragma once

namespace mj {

/// The shapes of tiles; those of the mobile table look the same.
namespace TileGeometryType {
inline constexpr int CLASSIC = 10;
inline constexpr int JAPANESE = 20;
inline constexpr int MOBILE_CLASSIC = 50;
inline constexpr int MOBILE_JAPANESE = 60;

inline bool isJapanese(int type)
{
    return type == JAPANESE || type == MOBILE_JAPANESE;
}
}

/// Sizes of the table and of an unscaled tile, in table units.
struct Tile3D {
    Tile3D() = delete;

    static constexpr double BOARD_W = 800;
    static constexpr double BOARD_H = 800;

    static inline double WIDTH = 22;
    static inline double HEIGHT = 27.5;
    static inline double DEPTH = 11;
    static inline double SPACE = 1;
    static inline double WIDTH_SPACE = 23;
    static inline double HEIGHT_SPACE = 28.5;
    static inline double DEPTH_SPACE = 12;

    /// Takes the sizes of a shape. Only the wall does it, when it is built: sizes that change under lying
    /// tiles make them overlap. Player::updateDimensions() has to follow.
    static void fit(int geometryType)
    {
        const bool japanese = TileGeometryType::isJapanese(geometryType);
        HEIGHT = japanese ? 29.5 : 27.5;
        DEPTH = japanese ? 16.7 : 11;
        HEIGHT_SPACE = HEIGHT + SPACE;
        DEPTH_SPACE = DEPTH + SPACE;
    }
};

}
