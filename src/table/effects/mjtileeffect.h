#pragma once

#include "table/effects/particles.h"

namespace mj {

/// A column of light at the tile that wins a deal.
class MjTileEffect : public Particles
{
public:
    MjTileEffect();
    void play() { restart(); }

protected:
    void drawAt(EffectCanvas& canvas, double age, Scatter random) const override;
};

}
