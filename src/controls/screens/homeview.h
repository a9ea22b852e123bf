#pragma once

#include "controls/screens/viewext.h"

namespace mj {

/// The first view: empty, until the first screen is pushed over it.
class HomeView : public ViewExt
{
    Q_OBJECT
public:
    using ViewExt::ViewExt;
};

}
