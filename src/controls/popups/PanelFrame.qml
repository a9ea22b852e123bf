import QtQuick
import Mahjong.Controls

// The ivory sheet with its soft shadow on which panels and alerts stand.
Item {
    id: root
    property color color: Theme.panel

    Repeater {
        model: 4
        Rectangle {
            required property int index
            anchors.fill: parent
            anchors.margins: -Theme.u(1 + index * 1.5)
            anchors.topMargin: -Theme.u(index * 0.5)
            anchors.bottomMargin: -Theme.u(2 + index * 2)
            radius: Theme.radius + Theme.u(1 + index * 1.5)
            color: "#14000000"
        }
    }
    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: root.color
        border.width: Math.max(1, Theme.u(0.75))
        border.color: Theme.panelLine
    }
}
