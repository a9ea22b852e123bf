import QtQuick
import Mahjong.Controls
import Mahjong.Avatars

// A player's picture; a frame of another shape cuts it, and an outline of a head waits for it.
Item {
    id: root
    required property AvatarLoader host

    implicitWidth: 70 * host.scaleFactor
    implicitHeight: 90 * host.scaleFactor

    FALabel {
        anchors.fill: parent
        // One that is there is unpacked within a frame, at each turn.
        visible: picture.status !== Image.Ready && picture.status !== Image.Loading
        text: Chars.user
        ink: Theme.panelLine
        font.pixelSize: Math.max(1, root.width * 0.5)
    }
    Image {
        id: picture
        objectName: status === Image.Ready ? "avatarPicture" : ""
        anchors.fill: parent
        source: root.host.picture
        fillMode: Image.PreserveAspectCrop
        mipmap: true
    }
}
