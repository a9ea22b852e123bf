#include "table/stage/tableview.h"

#include "controls/frame/skins.h"
#include "table/stage/tablestage.h"
#include "table/tiles/texturepack.h"

namespace mj {

TableView::TableView(View* parent)
    : View(parent)
{
    TexturePack::initTextures();
}

void TableView::registerTypes()
{
    qmlRegisterType<TableStage>("Mahjong.Native", 1, 0, "TableStage");
    Skins::add("Table", {{"TableView", "", "TableViewSkin"}});
}

}
