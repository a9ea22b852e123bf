#include "controls/popups/bubbletip.h"

#include "base/log.h"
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
/// As many as a small screen has room for; others can set off any number of them.
constexpr qsizetype MostPassing = 4;
/// What has waited for a place so many times as long as it is to be seen is no news any more. Two friends'
/// words may come between the game's warning and him.
constexpr int Patience = 4;
}

BubbleTip::BubbleTip()
{
    setCentered(false);
    setKind(PopupKind::Passes);
    setUntil(Until::Answered);
    for (const Name end : {CLOSE_BUBLE, PopUpEvent::CLOSE})
        listen(end, this, [this](Event&) { removeBubble(); });
}

BubbleTip::~BubbleTip()
{
    s_shown.removeOne(this);
}

BubbleTip* BubbleTip::show(const QString& message, int delay, const QString& icon, const QString& skinClass,
                           const QVariant& data, bool playSound)
{
    if (delay != 0) makeRoom();
    auto* tip = new BubbleTip;
    tip->setParent(MApplication::instance());
    tip->setStyleName(skinClass);
    tip->m_data = data;
    tip->m_message = message;
    tip->m_icon = icon;
    // Out of sight until its size is known.
    tip->place(s_startX, s_startY);
    tip->setDelay(delay);
    tip->m_room = MApplication::instance()->noticePlace().width();
    s_shown.prepend(tip);
    tip->open(MApplication::instance());
    if (playSound) AudioManager::playSound(Audio::Sounds::Main::BALOON);
    return tip;
}

void BubbleTip::makeRoom()
{
    QList<BubbleTip*> passing = s_shown;
    passing.removeIf([](const BubbleTip* tip) { return tip->isStanding(); });
    if (passing.size() >= MostPassing) passing.last()->removeBubble();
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
    fadeLater();
}

void BubbleTip::fadeLater()
{
    Scheduler::cancel(m_end);
    if (!isStanding()) m_end = Scheduler::after(this, m_delay, [this] { fade(); });
}

void BubbleTip::waitForPlace()
{
    Scheduler::cancel(m_end);
    if (!isStanding()) m_end = Scheduler::after(this, Patience * m_delay, [this] { removeBubble(); });
}

void BubbleTip::fade()
{
    // Nobody reads it under a question.
    if (MApplication::isAsking()) return void(m_end = Scheduler::after(this, CoveredMs, [this] { fade(); }));
    Tween::to(this, 0.3, {{"opacity", 0.0}},
              {.ease = QEasingCurve::OutCubic, .onComplete = [this] { dispatch(Event(CLOSE_BUBLE)); }});
}

bool BubbleTip::setSubject(const QString& subject)
{
    const auto before = s_shown.size();
    closeAbout(subject);
    m_subject = subject;
    return s_shown.size() < before;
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
        const QPointF at = corner();
        place(at.x(), at.y());
    }
    stack();
}

QPointF BubbleTip::corner() const
{
    const MApplication& app = *MApplication::instance();
    const QRectF& alone = app.noticePlace();
    if (!alone.isEmpty()) return {alone.center().x() - width() / 2, alone.top()};
    return {s_startX - app.edgeWidth() - width(), s_startY + app.headHeight()};
}

void BubbleTip::followScreen()
{
    PopupView::followScreen();
    stack();
}

void BubbleTip::stack()
{
    const QRectF alone = MApplication::instance()->noticePlace();
    const auto passing = std::ranges::find_if_not(s_shown, &BubbleTip::isStanding);
    const BubbleTip* first = passing == s_shown.end() ? s_shown.value(0) : *passing;
    double below = 0;
    // What stands aside may stay there for the whole game, and no warning waits for that.
    for (const PopupView* popup : MApplication::openPopups())
        if (const double reach = popup->asideReach(); reach > 0) below = std::max(below, reach + Gap);
    for (BubbleTip* tip : QList(s_shown)) {
        const bool hasPlace = alone.isEmpty() || tip == first;
        // After its wait it has its whole time.
        if (hasPlace != tip->isVisible()) hasPlace ? tip->fadeLater() : tip->waitForPlace();
        tip->setVisible(hasPlace);
        tip->setProperty("room", alone.width());
        const QPointF at = tip->corner() + QPointF(0, below);
        // It slides under a finger that may have meant what was there.
        if (at.y() != tip->y()) tip->arrive();
        Tween::to(tip, 0.5, {{"x", at.x()}, {"y", at.y()}}, {.ease = QEasingCurve::OutCubic});
        if (alone.isEmpty()) below += tip->height() + Gap;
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
