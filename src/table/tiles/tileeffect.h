#pragma once

#include "base/name.h"

namespace mj {

/// A mark for all tiles of an id.
struct TileEffect {
    struct EffectTypes {
        static constexpr Name EFFECT_1{u"eff1"};
    };

    int tileId = 0;
    QString effectType;

    bool operator==(const TileEffect& other) const = default;
};

}
