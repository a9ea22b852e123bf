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
        CombinationRows { model: root.host.combBefore; textSize: root.textSize }
        CombinationRows { model: root.host.combAdditional; textSize: root.textSize }
        CombinationRows {
            model: root.host.combDescriptive
            textSize: root.textSize
            isAlone: root.count === 1
            // Alone they are the news, as after a draw.
            ink: root.count === root.host.combDescriptive.length ? Theme.ivory : Theme.ivorySoft
        }
    }
    // A board copies this skin in the frame of the change, before a column would lay itself out.
    Connections {
        target: root.host
        function onChanged() { Qt.callLater(rows.forceLayout) } // qmllint disable type
    }
}
