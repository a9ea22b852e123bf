/*
 * Holds the layers of the screen together and keeps popups in step with the navigator. When a new
 * screen is wanted, the popups that end with the old one are closed. When the active view or the
 * space it leaves changes, toastsMoved() leads to screenChanged(), which has the open popups
 * adjust. The back key, closing and the check for questions share the order and filter of
 * openPopups().
 */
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
    connect(&m_navigator, &ViewNavigator::screenWanted, this, [] { closeWith(Until::Screen); });
    connect(&m_navigator, &ViewNavigator::activeViewChanged, this, &MApplication::toastsMoved);
    connect(this, &MApplication::toastsMoved, this, &MApplication::screenChanged);
}

MApplication::~MApplication()
{
    // A later instance may have taken the place and must keep it. Otherwise the pointer is cleared
    // before the members go, so static queries made during their destruction find no application.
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
    // A stage set while the background shows must start hidden, as setBgVisible() returns early
    // when its value stays the same.
    if (view) view->setVisible(!m_bgVisible);
    Q_EMIT partsChanged();
}

void MApplication::setBgVisible(bool visible)
{
    if (m_bgVisible == visible) return;
    m_bgVisible = visible;
    if (m_stage) m_stage->setVisible(!visible);
    Q_EMIT bgVisibleChanged();
}

void MApplication::setSplashVisible(bool visible)
{
    if (m_splashVisible == visible) return;
    m_splashVisible = visible;
    Q_EMIT splashVisibleChanged();
}

QList<PopupView*> MApplication::openPopups()
{
    if (!s_instance) return {};
    QList<PopupView*> popups = s_instance->m_popups.all() + s_instance->m_alerts.all();
    // What fades out is closed already.
    popups.removeIf([](const PopupView* popup) { return !popup->isOpen(); });
    // Turns the order from bottom up to top down: popups A, B and alert C come out as C, B, A.
    std::reverse(popups.begin(), popups.end());
    return popups;
}

bool MApplication::isAsking()
{
    return std::ranges::any_of(openPopups(), &PopupView::isModal);
}

void MApplication::backKeyPressed()
{
    // Stays false until a popup returns true, so the key goes down popup by popup and reaches the
    // screen last.
    bool isTaken = false;
    const auto offer = [](const QObject* to, const auto& work) {
        guarded(to->metaObject()->className(), "backKeyHandler()", work);
    };
    for (PopupView* popup : openPopups()) {
        offer(popup, [&] { isTaken = popup->backKey(); });
        if (isTaken) return;
    }
    if (ViewExt* screen = m_navigator.activeView()) offer(screen, [&] { screen->backKey(); });
}

void MApplication::closeWith(Until ended)
{
    // The list is taken beforehand, since closing changes what is open. The weak pointers made
    // from it turn null for a popup deleted by another's closing.
    const QList<PopupView*> open = openPopups();
    // One may end with another.
    for (const QPointer<PopupView>& popup : QList<QPointer<PopupView>>(open.begin(), open.end()))
        if (popup && popup->until() <= ended)
            guarded(popup->metaObject()->className(), "close()", [&] { popup->close(); });
}

bool MApplication::isAtTable()
{
    const ViewExt* screen = s_instance ? s_instance->m_navigator.activeView() : nullptr;
    return screen && screen->isTable();
}

bool MApplication::isMoveAwaited()
{
    const ViewExt* screen = s_instance ? s_instance->m_navigator.activeView() : nullptr;
    return screen && screen->awaitsMove();
}

void MApplication::screenChanged()
{
    for (PopupView* popup : openPopups())
        popup->followScreen();
}

}
