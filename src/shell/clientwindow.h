#pragma once

#include "shell/mobileapp.h"

#include <QQuickView>

namespace mj {

/// The one window: the size of the device, filled by the root application's skin. Its first frame is the
/// bare ground; the skin's first one sets the start-up going.
class ClientWindow : public QQuickView
{
public:
    explicit ClientWindow(MobileApp& application);

protected:
    void resizeEvent(QResizeEvent* event) override;

private:
    void afterNextFrame(std::function<void()> work);
};

}
