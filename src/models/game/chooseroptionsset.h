#pragma once

#include <QList>
#include <QString>

namespace mj {

/// One way to declare a combination.
struct ChooserOptionVO {
    QList<int> tiles;
    int declarationTileId = 0;
    /// The screen side of the hand that it belongs to.
    QString userLocation;
};

/// The ways to declare a combination with a discarded tile.
struct ChooserOptionsSet {
    int slotTileId = 0;
    QString moveType;
    QList<ChooserOptionVO> options;

    void addOption(const ChooserOptionVO& option) { options.append(option); }
    bool multipleHands() const;
};

}
