#pragma once

#include <QVariantMap>

namespace mj {

/// The wishes by which a seat is found automatically.
struct ASPData {
    QVariantMap settings;
    QVariantList searchForGameTypes;

    bool operator==(const ASPData&) const = default;
};

}
