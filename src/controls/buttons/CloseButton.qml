import QtQuick
import Mahjong.Controls

// The cross in a panel's corner: small to see, large to touch.
Item {
    id: root
    property color color: Theme.inkSoft
    signal clicked

    implicitWidth: Theme.touch
    implicitHeight: Theme.touch

    Rectangle {
        anchors.centerIn: parent
        width: Theme.u(28)
        height: width
        radius: width / 2
        color: area.pressed ? Theme.panelShade : "transparent"
        Repeater {
            model: [45, -45]
            Rectangle {
                required property int modelData
                anchors.centerIn: parent
                width: Theme.u(16)
                height: Theme.u(2)
                radius: height / 2
                rotation: modelData
                antialiasing: true
                color: root.color
            }
        }
    }
    MouseArea {
        id: area
        anchors.fill: parent
        onClicked: root.clicked()
    }
}
