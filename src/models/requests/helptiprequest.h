#pragma once

#include <QVariant>

namespace mj {

struct HelpTipRequest {
    /// One of Enum::HelpTip.
    QString tipType;
    QVariant tipParam = {};
};

}
