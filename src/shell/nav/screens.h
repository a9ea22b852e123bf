#pragma once

#include "bus/mediator.h"

namespace mj {

/// A screen that can be asked for: its mediator, which brings the view.
struct Screen {
    QString name;     ///< one of MEnum::Screen
    QString mediator; ///< the name under which it is registered
    std::function<std::shared_ptr<Mediator>(const QVariant& data)> make;
};

/// None for a screen that the client doesn't have.
const Screen* findScreen(const QString& name);
/// Whether players are offered a screen that is still being built.
bool isYetToCome(const QString& name);

}
