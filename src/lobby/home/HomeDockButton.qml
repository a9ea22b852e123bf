import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// A small picture over its caption.
Item {
    id: root
    property string icon
    property alias text: label.text
    property alias textSize: label.font.pixelSize
    readonly property bool down: area.pressed && area.containsMouse
    signal clicked

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: root.down ? Theme.feltLight : Theme.feltDark
        opacity: 0.75
        border.width: Math.max(1, Theme.u(0.75))
        border.color: Theme.feltLight
    }
    Image {
        anchors.horizontalCenter: parent.horizontalCenter
        y: (label.y - height) / 2 + Theme.u(1)
        width: root.height * 0.46
        height: width
        source: Ui.largePicture(root.icon)
        fillMode: Image.PreserveAspectFit
        mipmap: true
    }
    TextLine {
        id: label
        anchors.bottom: parent.bottom
        anchors.bottomMargin: Theme.u(4)
        x: Theme.u(2)
        width: parent.width - 2 * x
        horizontalAlignment: Text.AlignHCenter
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: Theme.u(9)
        color: Theme.ivory
    }
    MouseArea {
        id: area
        anchors.fill: parent
        onClicked: root.clicked()
    }
}
