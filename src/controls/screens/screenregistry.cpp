/*
 * Keeps the makers of the screens in one map by name, and answers an unknown name with null.
 */
#include "controls/screens/screenregistry.h"

namespace mj {

QHash<QString, ScreenRegistry::Screen>& ScreenRegistry::all()
{
    static QHash<QString, Screen> all;
    return all;
}

const ScreenRegistry::Screen* ScreenRegistry::find(const QString& name)
{
    const auto found = all().constFind(name);
    return found == all().constEnd() ? nullptr : &*found;
}

}
