#include "controls/frame/mapplication.h"

#include "base/log.h"

namespace mj {

MApplication* MApplication::s_instance = nullptr;

MApplication::MApplication()
    : m_navigator(this)
    , m_popups(this)
    , m_alerts(this)
{
    s_instance = this;
}

MApplication::~MApplication()
{
    if (s_instance == this) s_instance = nullptr;
}

void MApplication::setNavArea(View* view)
{
    if (m_navArea == view) return;
    m_navArea = view;
    Q_EMIT partsChanged();
}

void MApplication::setStage(View* view)
{
    if (m_stage == view) return;
    m_stage = view;
    Q_EMIT partsChanged();
}

void MApplication::setBgVisible(bool visible)
{
    if (m_bgVisible == visible) return;
    m_bgVisible = visible;
    Q_EMIT bgVisibleChanged();
}

void MApplication::setSplashVisible(bool visible)
{
    if (m_splashVisible == visible) return;
    m_splashVisible = visible;
    Q_EMIT splashVisibleChanged();
}

void MApplication::backKeyPressed()
{
    if (ViewExt* screen = m_navigator.activeView())
        guarded(screen->metaObject()->className(), "backKeyHandler()", [&] { screen->backKey(); });
}

}
