/*
 * Offers the chows that the caller says are possible and closes with the discard's id and the
 * number of the chow.
 */
#include "gamescreen/dialogs/chowchooserpopup.h"

#include "settings/texts/res.h"

namespace mj {

ChowChooserPopup::ChowChooserPopup(View* parent)
    : TileChooser(parent)
{
    setTitle(Res::getValue("Game.Dialog.Chow.Title"));
    setShowCloseButton(true);
}

void ChowChooserPopup::showChows(int tileId, bool hasChow1, bool hasChow2, bool hasChow3)
{
    m_tileId = tileId;
    m_chows.clear();
    if (hasChow1) m_chows << 1;
    if (hasChow2) m_chows << 2;
    if (hasChow3) m_chows << 3;
    Q_EMIT chowsChanged();
}

QList<int> ChowChooserPopup::tilesOf(int tileId, int chow) const
{
    // The number is the discard's place in the chow, counted from 1: for tile 15, chow 3 starts at
    // 15 - 2 = 13 and gives 13, 14, 15.
    const int lowest = tileId - (chow - 1);
    return {lowest, lowest + 1, lowest + 2};
}

void ChowChooserPopup::choose(int chow)
{
    close(true, QVariantMap{{"tileId", m_tileId}, {"chow", chow}});
}

}
