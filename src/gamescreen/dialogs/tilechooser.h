#pragma once

#include "controls/popups/mpanel.h"

namespace mj {

/// A dialog that shows tiles to choose from.
class TileChooser : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int tileStyle READ tileStyle WRITE setTileStyle NOTIFY tileStyleChanged)
public:
    using MPanel::MPanel;

    /// Enum::TileStyle.
    int tileStyle() const { return m_tileStyle; }
    void setTileStyle(int style);

    /// The face of a tile; none for 0 and less.
    Q_INVOKABLE QUrl tileFace(int tileId, int style) const;
    /// Tiles of 8000 and more are closed.
    Q_INVOKABLE bool isClosed(int tileId) const { return tileId >= 8000; }
    /// The skin that the player has chosen for the backs.
    Q_INVOKABLE QString tileBack() const;

Q_SIGNALS:
    void tileStyleChanged();

private:
    int m_tileStyle = 0;
};

}
