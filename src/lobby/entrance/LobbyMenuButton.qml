import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// A plate of the lobby's menu, drawn for 160 dots per inch and grown by k.
Item {
    id: root
    property string art
    property string icon
    property real k: 1
    property size artSize
    // Hangs there for its looks, and answers no touch.
    property bool isCharm: false
    signal clicked

    implicitWidth: artSize.width * k
    implicitHeight: artSize.height * k
    opacity: enabled ? 1 : 0.5

    Image {
        anchors.fill: parent
        source: Ui.largePicture(root.art)
        mipmap: true
        opacity: area.pressed && area.containsMouse ? 0.6 : 1
    }
    Image {
        anchors.centerIn: parent
        width: 26 * root.k
        height: width
        source: Ui.largePicture(root.icon)
        fillMode: Image.PreserveAspectFit
        mipmap: true
    }
    MouseArea {
        id: area
        anchors.centerIn: parent
        width: Math.max(parent.width, Theme.touch)
        height: Math.max(parent.height, Theme.touch)
        visible: !root.isCharm
        onClicked: root.clicked()
    }
}
