import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A row for each suit, one for the honours, and the flowers with the question beside them. So it is narrow enough
// to leave the turn panel in sight at either edge.
TableDialog {
    id: root
    readonly property DefineJokerPopup dialog: host as DefineJokerPopup
    readonly property real cellWidth: Ui.isRoomy ? Theme.u(60) : Theme.touch
    readonly property real cellHeight: Ui.isRoomy ? Math.round(cellWidth * 1.16) : Theme.touch
    // The index of the first flower among the cells.
    readonly property int flowers: 35

    contentWidth: 9 * cellWidth
    padding: Ui.isRoomy ? Theme.s4 : Theme.s1
    panelX: (width - panelWidth) / 2

    Item {
        objectName: "tlTilesSet"
        width: parent.width
        height: 5 * root.cellHeight

        Rectangle {
            width: parent.width
            height: 4 * root.cellHeight
            radius: Theme.s1
            color: Theme.felt
        }
        Rectangle {
            width: 4 * root.cellWidth
            height: parent.height
            radius: Theme.s1
            color: Theme.felt
        }
        Repeater {
            model: root.dialog.cells
            Rectangle {
                id: cell
                required property int modelData
                required property int index
                readonly property int place: index < root.flowers ? index : index + 1
                objectName: "cell" + modelData
                x: place % 9 * width
                y: Math.floor(place / 9) * height
                width: root.cellWidth
                height: root.cellHeight
                radius: Theme.s1
                color: area.pressed && modelData > 0 ? Theme.accent : "transparent"

                TileImage {
                    anchors.centerIn: parent
                    chooser: root.dialog
                    tileId: cell.modelData
                    scaleTile: cell.height * 0.93 / 63
                }
                MouseArea {
                    id: area
                    anchors.fill: parent
                    onClicked: root.dialog.choose(cell.modelData)
                }
            }
        }
        DialogText {
            x: 4 * root.cellWidth + Theme.s1
            y: 4 * root.cellHeight
            width: cancel.x - x
            height: root.cellHeight
            verticalAlignment: Text.AlignVCenter
            fontSizeMode: Text.Fit
            minimumPixelSize: Theme.u(10)
            text: Ui.texts.value("Game.Dialog.DefineJoker.Text")
        }
        DialogButtons {
            id: cancel
            anchors { right: parent.right; bottom: parent.bottom; bottomMargin: -Theme.u(2) }
            width: 1.8 * root.cellWidth
            answers: [{ name: "submit", text: Ui.texts.value("UI.Words.Cancel") }]
            onAnswered: root.dialog.close()
        }
    }
}
