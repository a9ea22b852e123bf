import QtQuick
import Mahjong.Controls

// A column's header on a ground in its chrome colour, lit under the pointer and sunk while pressed.
EGDGTransHeader {
    id: root
    readonly property bool isDown: containsPress

    chromeColor: Theme.panelShade

    Rectangle {
        objectName: "lowlight"
        anchors.fill: parent
        color: root.tinted(204 / 255, 1)
    }
    Rectangle {
        objectName: "shadow"
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: root.tinted(root.isDown ? 1 : 0, 0) }
            GradientStop { position: 1; color: root.isDown ? root.tinted(1, 0.5) : root.tinted(0, 0.08) }
        }
    }
    Rectangle {
        objectName: "highlight"
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: root.tinted(1, root.isDown ? 0.11 : root.containsMouse ? 0.33 : 0.2) }
            GradientStop { position: 1; color: root.tinted(1, root.isDown ? 0.02 : root.containsMouse ? 0.04 : 0) }
        }
    }
    Rectangle {
        objectName: "hldownstroke1"
        visible: root.isDown
        anchors.fill: parent
        color: "transparent"
        border.color: root.tinted(0, 0.25)
    }
}
