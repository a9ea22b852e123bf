/*
 * Links the application's stage to the one shared table: a question about a point is moved into
 * the frame of the table's view rectangle and answered by what the table has there.
 */
#include "table/stage/tableview.h"

#include "controls/frame/mapplication.h"
#include "controls/frame/skins.h"
#include "table/space/spacemobileflex.h"
#include "table/tiles/texturepack.h"

namespace mj {

TableView::TableView(View* parent)
    : View(parent)
{
    TexturePack::initTextures();
    SpaceMobileFlex::getInstance().setView(this);
}

bool TableView::takesTap(const QPointF& at) const
{
    SpaceMobileFlex& table = SpaceMobileFlex::getInstance();
    return table.takesTap(at - table.viewRect().topLeft());
}

const Arrival& TableView::arrivalAt(const QPointF& at) const
{
    SpaceMobileFlex& table = SpaceMobileFlex::getInstance();
    const QPointF there = at - table.viewRect().topLeft();
    // A word is asked for first and so wins over a tile at the same point.
    if (const Touchable* word = table.wordAt(there)) return word->arrival;
    // While a finger holds a tile, that tile was checked when the finger came down.
    const GameTile* tile = table.isTileHeld() ? nullptr : table.tileAt(there);
    // With no tile, or one at its row's end, the view's own arrival is the answer.
    return tile && !table.liesAtRowEnd(tile) ? tile->tile3D.arrival : arrival;
}

void TableView::addTo(MApplication& application)
{
    if (application.stage()) return;
    application.setStage(new TableView(&application));
}

void TableView::registerTypes()
{
    Skins::add("Table", {{"TableView", "", "TableViewSkin"}});
}

}
