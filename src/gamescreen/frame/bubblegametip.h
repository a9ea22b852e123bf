#pragma once

#include <QString>

namespace mj {

/// The game's short notices: toasts that end with the table.
class BubbleGameTip
{
public:
    /// A notice that is shown already starts anew, so that impatient taps don't bury the others.
    static void show(const QString& text, int ms = 6000, const QString& icon = {});
    static void remove(const QString& text);
};

}
