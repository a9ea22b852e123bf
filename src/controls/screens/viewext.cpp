/*
 * Ends a screen just once, running its destroy() hook before disposing of it.
 */
#include "controls/screens/viewext.h"

#include "base/log.h"

namespace mj {

void ViewExt::leaveStage()
{
    if (m_left) return;
    m_left = true;
    guarded(metaObject()->className(), "destroy()", [this] { destroy(); });
    dispose();
}

}
