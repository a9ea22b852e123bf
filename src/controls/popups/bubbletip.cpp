#include "controls/popups/bubbletip.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "base/tween.h"
#include "controls/frame/mapplication.h"
#include "settings/sound/audio.h"
#include "settings/sound/audiomanager.h"

namespace mj {

QList<BubbleTip*> BubbleTip::s_shown;
int BubbleTip::s_startX = 0;
int BubbleTip::s_startY = 0;

namespace {
constexpr double Gap = 10;
constexpr double CoveredMs = 1000;
}

BubbleTip::BubbleTip()
{
    setCentered(false);
    setKind(PopupKind::Passes);
    setUntil(Until::Answered);
    listen(CLOSE_BUBLE, this, [this](Event&) { removeBubble(); });
}

BubbleTip::~BubbleTip()
{
    s_shown.removeOne(this);
}

BubbleTip* BubbleTip::show(const QString& message, int delay, const QString& icon, const QString& skinClass,
                           const QVariant& data, bool playSound)
{
    auto* tip = new BubbleTip;
    tip->setParent(MApplication::instance());
    tip->setStyleName(skinClass);
    tip->m_data = data;
    tip->m_message = message;
    tip->m_icon = icon;
    // Out of sight until its size is known.
    tip->place(s_startX, top());
    tip->setDelay(delay);
    s_shown.prepend(tip);
    connect(MApplication::instance(), &MApplication::toastsMoved, tip, &BubbleTip::stack);
    tip->open(MApplication::instance());
    if (playSound) AudioManager::playSound(Audio::Sounds::Main::BALOON);
    return tip;
}

void BubbleTip::setStartPosition(double x, double y)
{
    s_startX = int(x);
    s_startY = int(y);
}

void BubbleTip::setDelay(int delay)
{
    if (delay == m_delay) return;
    m_delay = delay < 0 ? 6000 : delay;
    if (m_delay > 0) Scheduler::after(this, m_delay, [this] { fade(); });
}

void BubbleTip::fade()
{
    // Nobody reads it under a question.
    if (std::ranges::any_of(MApplication::openPopups(), &PopupView::isModal))
        return void(Scheduler::after(this, CoveredMs, [this] { fade(); }));
    Tween::to(this, 0.3, {{"opacity", 0.0}},
              {.ease = QEasingCurve::OutCubic, .onComplete = [this] { dispatch(Event(CLOSE_BUBLE)); }});
}

void BubbleTip::setSubject(const QString& subject)
{
    closeAbout(subject);
    m_subject = subject;
}

void BubbleTip::closeAbout(const QString& subject)
{
    const QList<BubbleTip*> shown = s_shown;
    for (BubbleTip* tip : shown)
        if (tip->m_subject == subject) tip->removeBubble();
}

void BubbleTip::tapped()
{
    Q_EMIT chosen();
    dispatch(Event(CLOSE_BUBLE));
}

void BubbleTip::sizeReported()
{
    if (!m_placed) {
        m_placed = true;
        place(right() - width(), top());
    }
    stack();
}

double BubbleTip::top()
{
    return s_startY + MApplication::instance()->headHeight();
}

double BubbleTip::right()
{
    return s_startX - MApplication::instance()->edgeWidth();
}

void BubbleTip::stack()
{
    double y = top();
    for (BubbleTip* tip : std::as_const(s_shown)) {
        Tween::to(tip, 0.5, {{"x", right() - tip->width()}, {"y", y}}, {.ease = QEasingCurve::OutCubic});
        y += tip->height() + Gap;
    }
}

void BubbleTip::removeBubble()
{
    if (!s_shown.removeOne(this)) return;
    guarded("BubbleTip", "removeBubble()", [this] {
        close();
        stack();
    });
    dispose();
}

}
