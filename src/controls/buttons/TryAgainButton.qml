import QtQuick
import Mahjong.Controls

// Stands in place of what couldn't be fetched. When the line is back, nobody has to tap it.
PushButton {
    id: root
    objectName: "tryAgain"
    anchors.horizontalCenter: parent.horizontalCenter
    primary: true
    text: Ui.texts.value("UI.Words.TryAgain")

    Connections {
        target: Ui
        function onLineLostChanged() { if (!Ui.lineLost && root.visible) root.clicked() }
    }
}
