import QtQuick
import Mahjong.Controls

// Flat segments on a strip of dark felt.
Rectangle {
    id: root
    required property GSButtonBar host

    implicitWidth: dataGroup.width
    implicitHeight: dataGroup.height
    radius: Theme.radius
    color: Theme.feltDark
    opacity: host.enabled ? 1 : 0.5

    Row {
        id: dataGroup
        Repeater {
            model: root.host.buttons // qmllint disable type
            GSButtonBarButtonSkin {
                required property GSButtonBarButton modelData
                required property int index
                objectName: "segment" + index
                host: modelData
                onClicked: root.host.tapped(index)
            }
        }
    }
}
