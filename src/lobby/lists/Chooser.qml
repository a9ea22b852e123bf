import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// A button that drops a list of entries down, each with a "label". They are called <objectName><index>.
PushButton {
    id: root
    property var entries: []
    property string label
    // What the list may cover.
    required property Item overlay
    property alias open: list.open
    signal chosen(var entry)

    text: label + "  ▾"
    sidePadding: Theme.s3
    maximumWidth: Theme.u(200)
    onClicked: open = true

    DropDown {
        id: list
        rowName: root.objectName
        button: root
        overlay: root.overlay
        entries: root.entries
        currentIndex: Array.from(root.entries).findIndex(entry => entry.label === root.label)
        onChosen: entry => root.chosen(entry)
        row: TextLine {
            verticalAlignment: Text.AlignVCenter
            // qmllint disable type
            text: parent.entry.label
            color: parent.isMarked ? Theme.accentText : Theme.ink
            font.weight: parent.isMarked ? Font.Bold : Font.Normal
            // qmllint enable type
        }
    }
}
