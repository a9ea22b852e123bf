import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// The combinations of a hand, one to a row. A long list gets smaller letters, so that its board stays low.
ResultsBoard {
    id: root
    required property WinnerHandDetails host
    readonly property int count: host.combBefore.length + host.combAdditional.length + host.combDescriptive.length
    readonly property real textSize: count > 9 ? 21 : count > 5 ? 25 : 29

    implicitWidth: 320
    implicitHeight: rows.height + 2 * rows.y

    component Combinations: Repeater {
        id: list
        property color ink: Theme.ivory
        property real textSize
        Item {
            id: row
            required property var modelData
            width: parent ? parent.width : 0
            height: name.height
            HudText {
                id: name
                width: row.width - points.width - 8
                wrapMode: Text.Wrap
                lineHeight: 0.9
                text: row.modelData.label
                color: list.ink
                font.pixelSize: list.textSize
            }
            HudText {
                id: points
                anchors.right: parent.right
                text: row.modelData.points || ""
                color: Theme.accent
                font.pixelSize: list.textSize
                font.weight: Font.Bold
            }
        }
    }

    Column {
        id: rows
        x: 16
        y: 12
        width: root.width - 2 * x
        HudText {
            width: parent.width
            visible: root.count === 0
            horizontalAlignment: Text.AlignHCenter
            text: Ui.texts.value("Game.EndGame.NoCombinations")
            color: Theme.ivorySoft
            font.pixelSize: root.textSize
        }
        Combinations { model: root.host.combBefore; textSize: root.textSize }
        Combinations { model: root.host.combAdditional; textSize: root.textSize }
        Combinations { model: root.host.combDescriptive; textSize: root.textSize; ink: Theme.ivorySoft }
    }
    // A board copies this skin in the frame of the change, before a column would lay itself out.
    Connections {
        target: root.host
        function onChanged() { Qt.callLater(rows.forceLayout) } // qmllint disable type
    }
}
