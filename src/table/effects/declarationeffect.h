#pragma once

#include "table/space/tableobject.h"

#include <QString>

namespace mj {

/// The word of a declared move, rising before the player who made it. Nothing is shown yet.
class DeclarationEffect : public TableObject
{
public:
    void show(const QString&, unsigned) {}
};

}
