#pragma once

#include "controls/popups/mpanel.h"

namespace mj {

/// Asks before a large share of the player's chips goes into one table. Both answers leave as an
/// EventExt::CLICK with {action}: "join" or "close".
class JoinConfirmation : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString lblLine0 MEMBER lblLine0 NOTIFY changed)
    Q_PROPERTY(QString lblLine1 MEMBER lblLine1 NOTIFY changed)
public:
    using MPanel::MPanel;

    void setLines(const QString& balance, const QString& fee);
    QString lblLine0;
    QString lblLine1;

    Q_INVOKABLE void click(const QString& action);

Q_SIGNALS:
    void changed();
};

}
