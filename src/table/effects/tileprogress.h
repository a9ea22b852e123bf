#pragma once

#include "table/effects/particles.h"

namespace mj {

/// Shows at the slot tile how long it can still be claimed.
class ITileProgress
{
public:
    virtual ~ITileProgress() = default;

    /// Starts the countdown, unseen.
    virtual void setMoveTimer(int seconds) = 0;
    virtual bool isShown() const = 0;
    virtual void setIsShown(bool on) = 0;
    /// Hides it and ends the countdown.
    virtual void hide() = 0;
    /// At a tile that is turned by so many degrees.
    virtual void moveTo(double x, double z, double turn) = 0;
    virtual void draw(EffectCanvas& canvas) const = 0;
};

/// A whirl of light: yellow, and red for the last seconds.
class TileProgressTurbillon final : public Particles, public ITileProgress
{
public:
    TileProgressTurbillon();

    /// 0xRRGGBB
    unsigned color() const { return m_color; }
    void setColor(unsigned color = 0x00FF00) { m_color = color; }

    void setMoveTimer(int seconds) override;
    bool isShown() const override { return visible; }
    void setIsShown(bool on) override;
    void hide() override;
    void moveTo(double x, double z, double) override { position = {x, position.y, z}; }
    void draw(EffectCanvas& canvas) const override { Particles::draw(canvas); }

protected:
    void drawAt(EffectCanvas& canvas, double age, Scatter random) const override;

private:
    unsigned m_color = Glint::Gold;
    Scheduler::Id m_warning = 0;
};

/// Eight places around the tile; one light goes round them, from green to red.
class TileProgressBubbles final : public QObject, public TableObject, public ITileProgress
{
public:
    TileProgressBubbles() { visible = false; }

    /// Of the one that is lit, clockwise from the far edge; -1 before the first tick.
    int litSphere() const { return m_lit; }

    void setMoveTimer(int seconds) override;
    void stopMoveTimer();
    bool isShown() const override { return m_isShown; }
    void setIsShown(bool on) override;
    void hide() override;
    void moveTo(double x, double z, double turn) override;
    void draw(EffectCanvas& canvas) const override;

private:
    void showProgress(double progress);
    void setVisible(bool on);

    bool m_isShown = false;
    int m_lit = -1;
    int m_ticks = 0;
    Scheduler::Id m_moveTimer = 0;
};

}
