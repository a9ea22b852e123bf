import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

TableDialog {
    id: root
    readonly property ChowChooserPopup dialog: host as ChowChooserPopup

    contentWidth: rows.width

    Column {
        id: rows
        spacing: Ui.isRoomy ? Theme.s2 : Theme.s1
        Repeater {
            model: root.dialog.chows
            MeldButton {
                required property int modelData
                objectName: "chow" + modelData
                chooser: root.dialog
                tiles: root.dialog.tilesOf(root.dialog.tileId, modelData)
                offered: root.dialog.tileId
                onClicked: root.dialog.choose(modelData)
            }
        }
    }
}
