#pragma once

#include "gamescreen/dialogs/tilechooser.h"

namespace mj {

/// Which chow to make with the discard: 1 has it lowest, 2 in the middle, 3 highest. Answers {tileId, chow}.
class ChowChooserPopup : public mj::TileChooser
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int tileId READ tileId NOTIFY chowsChanged)
    Q_PROPERTY(QList<int> chows READ chows NOTIFY chowsChanged)
public:
    explicit ChowChooserPopup(View* parent = nullptr);

    void showChows(int tileId, bool hasChow1, bool hasChow2, bool hasChow3);
    int tileId() const { return m_tileId; }
    /// The numbers of those on offer.
    const QList<int>& chows() const { return m_chows; }
    Q_INVOKABLE QList<int> tilesOf(int tileId, int chow) const;

    Q_INVOKABLE void choose(int chow);

Q_SIGNALS:
    void chowsChanged();

private:
    int m_tileId = 0;
    QList<int> m_chows;
};

}
