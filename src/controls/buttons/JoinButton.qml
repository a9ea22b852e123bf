import QtQuick
import Mahjong.Controls

// Leads to a table. While one is awaited no such button takes a tap, and the one that asked for it turns.
PushButton {
    id: root
    property bool joins: true
    // Its question may be held back while the game waits for the player's move.
    readonly property bool turnsInSight: busy && visible

    enabled: !joins || !Ui.tableAwaited
    onClicked: tapped.restart()
    onTurnsInSightChanged: Ui.buttonTurns = turnsInSight
    Component.onDestruction: if (turnsInSight) Ui.buttonTurns = false
    Timer { id: tapped; interval: 0 }
    Connections {
        target: Ui
        enabled: root.joins
        function onTableAwaitedChanged() {
            // A lost answer may be followed at once by the next question about the same seat.
            if (root.busy)
                tapped.restart()
            root.busy = Ui.tableAwaited && tapped.running
        }
    }
}
