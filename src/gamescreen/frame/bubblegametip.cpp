#include "gamescreen/frame/bubblegametip.h"

#include "base/scheduler.h"

namespace mj {

void BubbleGameTip::setStartPosition(double x, double y)
{
    m_start = {x, y};
    Q_EMIT startPositionChanged();
}

void BubbleGameTip::show(const QString& text, int ms, const QString& icon)
{
    const int id = ++m_lastId;
    m_tips.removeIf([&](const QVariant& tip) { return tip.toMap()["text"] == text; });
    m_tips << QVariantMap{{"id", id}, {"text", text}, {"icon", icon}};
    Scheduler::after(this, ms, [this, id] { removeBubble(id); });
    Q_EMIT tipsChanged();
}

void BubbleGameTip::remove(const QString& text)
{
    if (m_tips.removeIf([&](const QVariant& tip) { return tip.toMap()["text"] == text; }))
        Q_EMIT tipsChanged();
}

void BubbleGameTip::removeBubble(int id)
{
    if (m_tips.removeIf([id](const QVariant& tip) { return tip.toMap()["id"] == id; })) Q_EMIT tipsChanged();
}

}
