#pragma once

#include "controls/popups/mpanel.h"

namespace mj {

/// Asks before a large share of the player's chips goes into one table. Both answers are clicks.
class JoinConfirmation : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString lblLine0 MEMBER lblLine0 NOTIFY changed)
    Q_PROPERTY(QString lblLine1 MEMBER lblLine1 NOTIFY changed)
    Q_PROPERTY(bool isHigh MEMBER isHigh NOTIFY changed)
public:
    VIEW_ACTION(JOIN, "join")
    VIEW_ACTION(CLOSE, "close")

    using MPanel::MPanel;

    void setLines(const QString& balance, const QString& fee, bool isHigh);
    QString lblLine0;
    QString lblLine1;
    /// The fee would take half of his chips or more.
    bool isHigh = true;

Q_SIGNALS:
    void changed();
};

}
