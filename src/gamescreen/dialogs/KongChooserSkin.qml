import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

TableDialog {
    id: root
    readonly property KongChooserPopup dialog: host as KongChooserPopup

    contentWidth: lst.width

    Column {
        id: lst
        objectName: "lst"
        // The row that the arrow keys have reached.
        property int caret: -1

        spacing: Ui.isRoomy ? Theme.s2 : Theme.s1
        Component.onCompleted: forceActiveFocus()
        Keys.onUpPressed: caret = Math.max(caret - 1, 0)
        Keys.onDownPressed: caret = Math.min(caret + 1, rows.count - 1)
        Keys.onReturnPressed: root.dialog.choose(caret)
        Keys.onEnterPressed: root.dialog.choose(caret)

        Repeater {
            id: rows
            model: root.dialog.tileSets
            onModelChanged: lst.caret = -1
            MeldButton {
                required property var modelData
                required property int index
                objectName: "kong" + index
                chooser: root.dialog
                tiles: modelData
                hasCaret: index === lst.caret
                onClicked: root.dialog.choose(index)
            }
        }
    }
}
