#pragma once

#include <QVariant>

namespace mj {

/// The body of CHANGE_SCREEN: one of MEnum::Screen, and what its mediator is given.
struct ChangeScreenLVO {
    QString name;
    QVariant data = {};
};

}
