#pragma once

#include "base/scheduler.h"

#include <QPointer>
#include <QVariantList>

namespace mj {

class HelpOverlay;
class PopupView;

/// Shows a variant's rule tips over one waiting room, once, until the player asks not to see them again.
class RuleTips : public QObject
{
public:
    /// They lie over the half of the room that tells of the table, and leave the players to be seen.
    explicit RuleTips(PopupView& room)
        : m_room(room)
    {
    }
    ~RuleTips() override { end(); }

    /// {icon, title, descr, descrFull} for each; none for some game types.
    static QVariantList of(int gameTypeId);

    /// They come a moment later, when the player has found his bearings.
    void plan(int gameTypeId);
    /// They are still to come, or to be read. The room raises READ when he has closed them.
    bool areAwaited() const;
    void end();

    static constexpr Name READ{u"tipsRead"};

private:
    void show(int gameTypeId);

    PopupView& m_room;
    Scheduler::Id m_planned = 0;
    QPointer<HelpOverlay> m_overlay;
};

}
