import QtQuick
import Mahjong.Controls
import Mahjong.Account

// The banner of an offer above two rows of heaps.
Item {
    id: root
    required property BuyChips host

    Column {
        id: column
        anchors.centerIn: parent
        width: parent.width
        spacing: Ui.isRoomy ? Theme.s4 : Theme.u(6)

        OfferBanner {
            id: banner
            visible: root.host.state === "hasMessage"
            text: root.host.pageTitle
        }
        Grid {
            id: grid
            readonly property real room: root.height - Theme.u(2) - (banner.visible ? banner.height + column.spacing : 0)
            columns: Math.ceil(cells.count / 2)
            spacing: column.spacing
            Repeater {
                id: cells
                model: root.host.lots // qmllint disable type
                // An empty entry keeps its cell.
                Item {
                    id: cell
                    required property ChipLotRenderer modelData
                    required property int index
                    width: (column.width + grid.spacing) / Math.max(1, grid.columns) - grid.spacing
                    height: Math.min(Theme.u(250), (grid.room - grid.spacing) / 2)
                    ChipLotSkin {
                        objectName: cell.modelData.isConvertEntry ? "convertEntry" : "lot" + cell.index
                        anchors.fill: parent
                        lot: cell.modelData
                    }
                }
            }
        }
    }
}
