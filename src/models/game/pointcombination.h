#pragma once

#include "models/model.h"

namespace mj {

/// A scoring combination of a hand.
struct PointCombination {
    Q_GADGET
    /// Its number in the rule variant's list, by which its name is found; Descr is the server's name for it.
    VALUE(int, Id)
    VALUE(int, Pnt)
    VALUE(QString, Descr, "")

    bool operator==(const PointCombination&) const = default;
};

}
