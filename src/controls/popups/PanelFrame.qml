import QtQuick
import Mahjong.Controls

// The ivory sheet with its soft shadow on which panels and alerts stand.
Item {
    id: root
    property color color: Theme.panel

    Repeater {
        model: 8
        Rectangle {
            required property int index
            anchors.fill: parent
            anchors.margins: -Theme.u(1 + index * 0.75)
            anchors.topMargin: -Theme.u(index * 0.25)
            anchors.bottomMargin: -Theme.u(2 + index)
            radius: Theme.radius + Theme.u(1 + index * 0.75)
            // Fainter outwards, so that no edge shows on a light ground.
            color: Qt.rgba(0, 0, 0, 0.06 - 0.007 * index)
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
