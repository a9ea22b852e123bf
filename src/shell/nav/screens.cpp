#include "shell/nav/screens.h"

#include "controls/screens/screenregistry.h"
#include "settings/vocabulary/mconst.h"

namespace mj {

namespace {

/// Where else the client's buttons lead; those that a room has registered are there already.
const QStringList offered{
    MEnum::Screen::SETTINGS,
};

}

bool isYetToCome(const QString& name)
{
    return offered.contains(name) && !ScreenRegistry::find(name);
}

}
