import QtQuick
import Mahjong.Controls

// A row of pictures, each lit only while it is pressed.
Row {
    id: root
    required property GameActionButtonBar host

    spacing: Theme.s1
    opacity: host.enabled ? 1 : 0.5

    Repeater {
        model: root.host.buttons // qmllint disable type
        MouseArea {
            id: button
            required property GameActionButtonBarButton modelData
            required property int index
            objectName: "action" + index
            width: Theme.touch
            height: Theme.touch
            enabled: modelData ? modelData.enabled : false
            opacity: modelData && modelData.enabled ? 1 : 0.5
            Accessible.name: modelData ? modelData.label : ""
            onClicked: root.host.tapped(index)

            Rectangle {
                anchors.fill: parent
                radius: Theme.radius
                color: button.containsPress ? Theme.feltLight : Theme.feltDark
            }
            Image {
                anchors.fill: parent
                anchors.margins: Theme.s2
                source: button.modelData ? Ui.largePicture(button.modelData.iconElement) : ""
                fillMode: Image.PreserveAspectFit
                mipmap: true
            }
        }
    }
}
