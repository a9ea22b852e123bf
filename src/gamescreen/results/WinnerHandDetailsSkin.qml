import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// The combinations of a hand. A long list gets smaller letters and a second column, so that its board stays low and
// covers no player's points.
ResultsBoard {
    id: root
    required property WinnerHandDetails host
    readonly property int count: host.combBefore.length + host.combAdditional.length + host.combDescriptive.length
    readonly property real textSize: count > 9 ? 21 : count > 4 ? 25 : 29

    implicitWidth: rows.columns > 1 ? 520 : 320
    implicitHeight: rows.height + 2 * rows.y

    Grid {
        id: rows
        readonly property real columnWidth: (root.width - 2 * x - (columns - 1) * columnSpacing) / columns
        x: 16
        y: 12
        columns: root.count > 4 ? 2 : 1
        columnSpacing: 20
        HudText {
            width: rows.columnWidth
            visible: root.count === 0
            horizontalAlignment: Text.AlignHCenter
            text: Ui.texts.value("Game.EndGame.NoCombinations")
            color: Theme.ivorySoft
            font.pixelSize: root.textSize
        }
        CombinationRows { model: root.host.combBefore; textSize: root.textSize; rowWidth: rows.columnWidth }
        CombinationRows { model: root.host.combAdditional; textSize: root.textSize; rowWidth: rows.columnWidth }
        CombinationRows {
            model: root.host.combDescriptive
            textSize: root.textSize
            rowWidth: rows.columnWidth
            isAlone: root.count === 1
            // Alone they are the news, as after a draw.
            ink: root.count === root.host.combDescriptive.length ? Theme.ivory : Theme.ivorySoft
        }
    }
    // A board copies this skin in the frame of the change, before a grid would lay itself out.
    Connections {
        target: root.host
        function onChanged() { Qt.callLater(rows.forceLayout) } // qmllint disable type
    }
}
