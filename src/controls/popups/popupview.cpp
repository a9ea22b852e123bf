/*
 * Opens a view over an owner, closes it with a result, and works out from its kind, its modal flag
 * and the state of the table whether it blocks, stands aside or is held back. open() fixes owner,
 * layer and step before the layer gets the popup; close() changes the state at once but leaves the
 * layer only after closingTime(). Those answers are computed on each read, and modalChanged tells
 * the skin to read them again.
 */
#include "controls/popups/popupview.h"

#include "base/failure.h"
#include "base/scheduler.h"
#include "controls/frame/mapplication.h"
#include "controls/frame/ui.h"

namespace mj {

/// The first place beside the middle at which no other question stands.
int PopupView::freeStep()
{
    // A popup that is hidden at the table leaves its step free. With steps 0, 1 and 3 taken, the
    // result is 2.
    QSet<int> taken;
    for (const PopupView* popup : MApplication::openPopups())
        if (popup->m_modal && !(popup->m_kind == PopupKind::WaitsForLobby && MApplication::isAtTable()))
            taken.insert(popup->m_step);
    int step = 0;
    while (taken.contains(step))
        ++step;
    return step;
}

PopupView::PopupView(View* parent)
    : View(parent)
{
}

PopupView::~PopupView()
{
    if (m_layer) m_layer->remove(this);
}

PopupLayer* PopupView::popupLayer() const
{
    return m_layer ? m_layer.data() : View::popupLayer();
}

EventDispatcher* PopupView::eventParent() const
{
    return m_owner ? m_owner.data() : View::eventParent();
}

void PopupView::open(View* owner, bool modal)
{
    // While it is open, a second call changes neither owner nor modality.
    if (m_open) return;
    PopupLayer* layer = owner ? owner->popupLayer() : nullptr;
    if (!layer) throw Failure(QString("%1: no layer to open in").arg(metaObject()->className()));
    m_owner = owner;
    m_layer = layer;
    m_modal = modal;
    m_step = modal ? freeStep() : 0;
    m_open = true;
    arrive();
    setState("normal");
    layer->add(this);
    Q_EMIT openChanged();
    Q_EMIT modalChanged();
    tellNotices();
    dispatch(PopUpEvent(PopUpEvent::OPEN));
}

bool PopupView::isModal() const
{
    // A modal popup of a kind other than Asks loses its modality at a table, and that is what
    // isAside() detects.
    return m_modal && (m_kind == PopupKind::Asks || !MApplication::isAtTable());
}

QRectF PopupView::asidePlace() const
{
    if (!isAside()) return {};
    // Beside its buttons the words would stand below each other.
    constexpr double leastWidth = 250;
    const QRectF& place = MApplication::instance()->noticePlace();
    // At a dp of 2, a place narrower than 500 counts as no room.
    return place.width() < leastWidth * Ui::instance().dp() ? QRectF() : place;
}

double PopupView::asideReach() const
{
    constexpr double stepHeight = 24;
    if (!isAside() || !m_centered || m_kind == PopupKind::Passes || isHeldBack()) return 0;
    // With a height of 120, step 2 and a dp of 1, it reaches down 120 + 2 * 24 = 168.
    return m_height + m_step * stepHeight * Ui::instance().dp();
}

void PopupView::setKind(PopupKind kind)
{
    m_kind = kind;
    Q_EMIT modalChanged();
    tellNotices();
}

void PopupView::tellNotices() const
{
    // isAside() doesn't depend on m_open, so the call from close() gets through as well.
    if (isAside()) Scheduler::nextFrame(MApplication::instance(), &MApplication::screenChanged);
}

bool PopupView::isHeldBack() const
{
    if (m_kind == PopupKind::WaitsForLobby) return MApplication::isAtTable();
    return m_kind == PopupKind::StepsAside && !m_isAskedFor && MApplication::isMoveAwaited();
}

void PopupView::bringBack()
{
    m_isAskedFor = true;
    MApplication::screenChanged();
}

void PopupView::followScreen()
{
    // The request lapses once no move is awaited, so at the next move it is held back again.
    m_isAskedFor &= MApplication::isMoveAwaited();
    Q_EMIT modalChanged();
}

bool PopupView::backKeyHandler()
{
    close();
    return true;
}

void PopupView::close(bool commit, const QVariant& result)
{
    if (!m_open) return;
    m_open = false;
    setState("closed");
    Q_EMIT openChanged();
    tellNotices();
    const auto finish = [this, commit, result] {
        // Opened again during the fade, it stays in the layer and sends no CLOSE.
        if (m_open) return;
        if (m_layer) m_layer->remove(this);
        // This comes last because a listener may dispose of the popup.
        dispatch(PopUpEvent(PopUpEvent::CLOSE, commit, result));
    };
    // Without a closing time, CLOSE is dispatched before close() returns.
    if (const int ms = closingTime())
        Scheduler::after(this, ms, finish);
    else
        finish();
}

void PopupView::setCentered(bool centered)
{
    if (m_centered == centered) return;
    m_centered = centered;
    Q_EMIT placeChanged();
}

void PopupView::place(double x, double y)
{
    if (m_x == x && m_y == y) return;
    m_x = x;
    m_y = y;
    Q_EMIT placeChanged();
}

void PopupView::resized(double width, double height)
{
    if (m_width == width && m_height == height) return;
    m_width = width;
    m_height = height;
    Q_EMIT sizeChanged();
    sizeReported();
    tellNotices();
}

}
