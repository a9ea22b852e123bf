#pragma once

#include "controls/screens/viewext.h"

namespace mj {

/// The first view: empty, until the first screen is pushed over it.
class HomeView : public mj::ViewExt
{
    Q_OBJECT
    QML_ELEMENT
public:
    using ViewExt::ViewExt;
};

}
