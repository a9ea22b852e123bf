#pragma once

#include "shell/mobileapp.h"

#include <QQuickView>

namespace mj {

/// The one window: the size of the device, filled by the root application's skin. Its first frame sets the
/// start-up going.
class ClientWindow : public QQuickView
{
public:
    explicit ClientWindow(MobileApp& application);
};

}
