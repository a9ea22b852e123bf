#pragma once

#include "gamescreen/dialogs/tilechooser.h"

namespace mj {

/// Which tile a joker stands for. Answers its id.
class DefineJokerPopup : public mj::TileChooser
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<int> cells READ cells NOTIFY tileStyleChanged)
public:
    using TileChooser::TileChooser;

    /// The suits, the winds, a gap (0), the dragons and the flowers; none until there is a style.
    QList<int> cells() const;

    Q_INVOKABLE void choose(int tileId);
};

}
