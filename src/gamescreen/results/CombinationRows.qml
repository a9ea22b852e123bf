import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A row for each combination of a list: its name and its points.
Repeater {
    id: root
    property color ink: Theme.ivory
    property real textSize
    property real rowWidth
    // Stands in the middle, as the only line of its board does.
    property bool isAlone: false

    Item {
        id: row
        required property var modelData
        width: root.rowWidth
        height: name.height
        HudText {
            id: name
            width: row.width - (points.text === "" ? 0 : points.width + 8)
            horizontalAlignment: root.isAlone && points.text === "" ? Text.AlignHCenter : Text.AlignLeft
            wrapMode: Text.Wrap
            lineHeight: 0.9
            text: row.modelData.label
            color: root.ink
            font.pixelSize: root.textSize
        }
        HudText {
            id: points
            anchors.right: parent.right
            text: row.modelData.points
            color: Theme.accent
            font.pixelSize: root.textSize
            font.weight: Font.Bold
        }
    }
}
