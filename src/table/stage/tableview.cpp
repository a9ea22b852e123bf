#include "table/stage/tableview.h"

#include "controls/skins.h"
#include "table/stage/tablestage.h"

namespace mj {

void TableView::registerTypes()
{
    qmlRegisterType<TableStage>("Mahjong.Native", 1, 0, "TableStage");
    Skins::add("Table", {{"TableView", "", "TableViewSkin"}});
}

}
