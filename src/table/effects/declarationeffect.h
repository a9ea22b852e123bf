#pragma once

#include "table/effects/particles.h"
#include "table/effects/texturedtext.h"

namespace mj {

/// The word of a declared move before the player who made it, with an echo and a splash of light.
class DeclarationEffect : public Particles
{
public:
    struct Look {
        double textScale;
        double textAlpha;
        double echoScale;
        double echoAlpha;
    };
    /// The progress runs from 0 to 1.
    static Look lookAt(double progress);

    DeclarationEffect();

    /// 0xRRGGBB
    void show(const QString& text, unsigned color);
    const TexturedText& word() const { return m_word; }

protected:
    void drawAt(EffectCanvas& canvas, double age, Scatter random) const override;

private:
    void drawSplash(EffectCanvas& canvas, double age, Scatter& random) const;

    TexturedText m_word{{}};
};

}
