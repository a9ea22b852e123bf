#pragma once

#include <QVariant>

namespace mj {

struct ChangeTabRequest {
    /// One of NotifConst::NAVSYSTEM; null for none.
    QString tabName = {};
    QVariantMap params = {};
};

struct AddTabRequest {
    /// The main body, which takes the tab.
    QVariant obj = {};
    QString tabName = {};
    int tabParam = 0;
    int tabParam2 = 0;
};

}
