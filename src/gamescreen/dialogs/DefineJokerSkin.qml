import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A row for each suit with the question beside them, and all other tiles in a longer row below.
TableDialog {
    id: root
    readonly property DefineJokerPopup dialog: host as DefineJokerPopup
    readonly property real cellWidth: Ui.isRoomy ? Theme.u(60) : Theme.touch
    readonly property real cellHeight: Math.round(cellWidth * 1.16)

    contentWidth: 12 * cellWidth
    panelX: (width - panelWidth) / 2

    Item {
        objectName: "tlTilesSet"
        width: parent.width
        height: 4 * root.cellHeight

        Rectangle {
            width: 9 * root.cellWidth
            height: parent.height
            radius: Theme.s1
            color: Theme.felt
        }
        Rectangle {
            anchors.bottom: parent.bottom
            width: parent.width
            height: root.cellHeight
            radius: Theme.s1
            color: Theme.felt
        }
        Repeater {
            model: root.dialog.cells
            Rectangle {
                id: cell
                required property int modelData
                required property int index
                readonly property int row: Math.min(Math.floor(index / 9), 3)
                objectName: "cell" + modelData
                x: (index - 9 * row) * width
                y: row * height
                width: root.cellWidth
                height: root.cellHeight
                radius: Theme.s1
                color: area.pressed && modelData > 0 ? Theme.accent : "transparent"
                TileImage {
                    anchors.centerIn: parent
                    chooser: root.dialog
                    tileId: cell.modelData
                    scaleTile: cell.width * 0.85 / 51
                }
                MouseArea {
                    id: area
                    anchors.fill: parent
                    onClicked: root.dialog.choose(cell.modelData)
                }
            }
        }
        Item {
            x: 9 * root.cellWidth + Theme.s2
            width: parent.width - x - Theme.s1
            height: 3 * root.cellHeight - Theme.s2
            DialogText { text: Ui.texts.value("Game.Dialog.DefineJoker.Text") }
            DialogButtons {
                anchors.bottom: parent.bottom
                answers: [{ name: "submit", text: Ui.texts.value("UI.Words.Cancel") }]
                onAnswered: root.dialog.close()
            }
        }
    }
}
