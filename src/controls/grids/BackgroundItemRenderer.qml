import QtQuick
import Mahjong.Controls

// A picture to choose, in a frame whose colour tells that it is chosen or pointed at.
MouseArea {
    id: root
    property alias source: picture.source
    property bool selected: false
    property color selectedColor: "#ff0000"
    readonly property color frameColor: selected ? selectedColor : containsMouse ? "#625e5e" : Theme.panelLine

    implicitWidth: Theme.u(96)
    implicitHeight: Theme.u(64)
    hoverEnabled: true

    Rectangle {
        anchors.fill: parent
        radius: Theme.u(4)
        color: Theme.panelShade
        border.width: Theme.u(3)
        border.color: root.frameColor
    }
    Image {
        id: picture
        anchors.fill: parent
        anchors.margins: Theme.u(3)
        sourceSize.width: width
        fillMode: Image.PreserveAspectCrop
        asynchronous: true
    }
}
