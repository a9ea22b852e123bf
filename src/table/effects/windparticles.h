#pragma once

#include "table/effects/particles.h"
#include "table/tiles/tilerow.h"

namespace mj {

/// The breath of light around every tile that has a tile effect: on all of them at once, every 8 seconds.
class WindParticles : public Particles
{
public:
    /// It asks for the tiles of the table at each tick.
    explicit WindParticles(std::function<TileRow()> tiles);

    /// The ticks run only during a game.
    void startTicking() { m_etimer.start(); }
    void stopTicking();
    /// None rises from the own hand: it would be taken for the tiles to claim with.
    bool sparesOwnHand = false;

protected:
    void drawAt(EffectCanvas& canvas, double age, Scatter random) const override;

private:
    bool isLit(const TileMesh* tile) const;
    void burst(const TileRow& tiles);

    Timer m_etimer;
    /// Those that had an effect at the last tick.
    QList<QPointer<TileMesh>> m_marked;
};

}
