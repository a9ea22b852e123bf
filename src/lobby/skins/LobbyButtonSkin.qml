import QtQuick
import Mahjong.Controls
import Mahjong.Native

// A large button of the lobby: a picture and its caption in a frame that grows with it.
Item {
    id: root
    property alias text: labelDisplay.text
    property string icon
    readonly property bool down: area.containsMouse && area.pressed
    signal clicked

    implicitWidth: Theme.u(160)
    implicitHeight: Theme.u(72)
    opacity: enabled ? 1 : 0.5

    BorderImage {
        anchors.fill: parent
        source: Ui.picture(root.down ? "LobbyButton_down" : "LobbyButton_up")
        readonly property int edge: sourceSize.width / 4
        border { left: edge; top: edge; right: edge; bottom: edge }
    }
    Image {
        id: picture
        anchors.verticalCenter: parent.verticalCenter
        x: Theme.s4
        width: Math.min(root.height - 2 * Theme.s4, root.width / 4)
        height: width
        source: Ui.picture(root.icon)
        fillMode: Image.PreserveAspectFit
        mipmap: true
        scale: root.down ? 0.94 : 1
        Behavior on scale { NumberAnimation { duration: 80 } }
    }
    TextLine {
        id: labelDisplay
        anchors.left: picture.right
        anchors.leftMargin: Theme.s3
        anchors.right: parent.right
        anchors.rightMargin: Theme.s2
        anchors.verticalCenter: parent.verticalCenter
        wrapMode: Text.Wrap
        maximumLineCount: 2
        color: Theme.ivory
        font.pixelSize: Ui.isTablet ? Theme.textL : Theme.u(16)
        font.weight: Font.DemiBold
    }
    MouseArea {
        id: area
        anchors.fill: parent
        onClicked: root.clicked()
    }
}
