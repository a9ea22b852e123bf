/*
 * Fades a word and then a button in, or both out, and passes taps on only while enabled.
 */
#include "gamescreen/results/fbshare.h"

#include "base/tween.h"

namespace mj {

FbShare::FbShare(View* parent)
    : View(parent)
{
    setEnabled(false);
}

void FbShare::onshow()
{
    setEnabled(true);
    Tween::killAll(this);
    Tween::to(this, 0.4, {{"lblAlpha", 1.0}});
    // The word is gone at 2.4 s, before the button starts at 2.6.
    Tween::to(this, 0.4, {{"lblAlpha", 0.0}}, {.delay = 2});
    Tween::to(this, 0.6, {{"btnAlpha", 1.0}}, {.delay = 2.6});
}

void FbShare::onhide()
{
    setEnabled(false);
    Tween::to(this, 0.3, {{"lblAlpha", 0.0}, {"btnAlpha", 0.0}}, {.overwrite = Overwrite::All});
}

void FbShare::tapped()
{
    if (isEnabled()) Q_EMIT shareWanted();
}

}
