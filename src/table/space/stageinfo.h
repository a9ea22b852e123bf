#pragma once

#include <QString>

namespace mj {

/// What draws the table, for the diagnostics.
struct StageInfo {
    QString driverInfo;
    /// Why it is slow; null when nothing is known.
    QString driverDetails;

    static StageInfo of(const QString& driverInfo);
};

}
