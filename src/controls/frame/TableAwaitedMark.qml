import QtQuick
import Mahjong.Controls

// Turns on the way to a table. It takes no touch, and an answer that comes at once never shows it.
Rectangle {
    id: root
    objectName: "tableAwaited"
    width: Theme.u(64)
    height: width
    radius: width / 2
    color: Theme.feltDark
    border.color: Theme.accent
    border.width: Theme.u(2)
    opacity: 0
    SequentialAnimation {
        running: true
        PauseAnimation { duration: 400 }
        NumberAnimation { target: root; property: "opacity"; to: 0.92; duration: 160 }
    }
    BusyMark {
        anchors.centerIn: parent
        ink: Theme.accent
        font.pixelSize: Theme.textXXL
    }
}
