#pragma once

#include "controls/mapplication.h"

#include <QQuickView>

namespace mj {

/// The one window: the size of the device, filled by the root application's skin.
class ClientWindow : public QQuickView
{
public:
    explicit ClientWindow(MApplication& application);
};

}
