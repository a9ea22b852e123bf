/*
 * Shows a notice as a bubble tip and finds it again by its plain text, which remove() must be
 * given unchanged.
 */
#include "gamescreen/frame/bubblegametip.h"

#include "controls/popups/bubbletip.h"

namespace mj {

void BubbleGameTip::show(const QString& text, int ms, const QString& icon)
{
    // Escaping must come before the line breaks are put in, or their tags would be escaped too.
    auto* tip = BubbleTip::show(text.toHtmlEscaped().replace('\n', "<br>"), ms, icon, {}, {}, false);
    tip->setSubject(text);
    tip->setUntil(Until::Screen);
}

void BubbleGameTip::remove(const QString& text)
{
    BubbleTip::closeAbout(text);
}

}
