import QtQuick
import Mahjong.Controls

// Leads to a table. While one is awaited no such button takes a tap, and the one that asked for it turns.
PushButton {
    id: root
    property bool joins: true

    enabled: !joins || !Ui.tableAwaited
    onClicked: tapped.restart()
    onBusyChanged: Ui.buttonTurns = busy
    Component.onDestruction: if (busy) Ui.buttonTurns = false
    Timer { id: tapped; interval: 0 }
    Connections {
        target: Ui
        enabled: root.joins
        function onTableAwaitedChanged() { root.busy = Ui.tableAwaited && tapped.running }
    }
}
