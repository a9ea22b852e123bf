#pragma once

#include <QImage>

namespace mj {

/// White, to be tinted, but for the coin and the chip.
enum class Spark {
    Glow,
    Star,
    /// Upright: brightest at its foot.
    Ray,
    /// Upright: as bright at both ends.
    Band,
    Ring,
    /// An arc that fades like the tail of a comet.
    Swirl,
    Ball,
    Plain,
    /// Points to the lower left corner.
    Arrow,
    Coin,
    Chip,
};

/// The pictures of all particles on one sheet, so that they are drawn at once.
struct SparkPictures {
    SparkPictures() = delete;

    static const QImage& sheet();
    static QRectF part(Spark picture);
};

}
