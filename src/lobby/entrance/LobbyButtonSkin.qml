import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// A large button of the lobby: a picture and its caption, side by side or, where there is room, one over the
// other.
Item {
    id: root
    property alias text: labelDisplay.text
    property string icon
    property int count: 0
    readonly property bool down: area.containsMouse && area.pressed
    readonly property bool tall: height > Theme.u(110)
    // Those of all buttons that stand together: they are written in one size.
    property var captions: [text]
    signal clicked

    opacity: enabled ? 1 : 0.5

    BorderImage {
        // Drawn for 70 points, whatever the picture's density.
        readonly property real size: Math.max(1, sourceSize.width)
        width: root.width / scale
        height: root.height / scale
        transformOrigin: Item.TopLeft
        scale: Theme.u(70) / size
        source: Ui.picture(root.down ? "LobbyButton_down" : "LobbyButton_up")
        border { left: size / 4; top: size / 4; right: size / 4; bottom: size / 4 }
    }
    CaptionSize {
        id: caption
        captions: root.captions
        // Two short words that are hardly longer than the longest one stay together.
        room: labelDisplay.width * 0.93
        largest: root.tall ? Math.max(Theme.u(21), root.height * 0.09) : Theme.u(16)
    }
    Image {
        id: picture
        x: root.tall ? (root.width - width) / 2 : Theme.s2
        y: root.tall ? root.height * 0.15 : (root.height - height) / 2
        width: root.tall ? root.height * 0.44 : Math.min(root.height - 2 * Theme.s3, root.width / 4)
        height: width
        source: Ui.largePicture(root.icon)
        fillMode: Image.PreserveAspectFit
        mipmap: true
        scale: root.down ? 0.94 : 1
        Behavior on scale { NumberAnimation { duration: 80 } }
    }
    TextLine {
        id: labelDisplay
        x: root.tall ? Theme.s2 : picture.x + picture.width + Theme.s1
        y: root.tall ? picture.y + picture.height : (root.height - height) / 2
        width: root.width - x - (root.tall ? Theme.s2 : Theme.s3)
        height: root.tall ? root.height * 0.34 : root.height * 0.7
        horizontalAlignment: root.tall ? Text.AlignHCenter : Text.AlignLeft
        verticalAlignment: Text.AlignVCenter
        wrapMode: Text.WordWrap
        fontSizeMode: Text.Fit
        minimumPixelSize: Theme.textS
        color: Theme.ivory
        font.pixelSize: caption.size
        font.weight: Font.DemiBold
    }
    CountBadge {
        objectName: "waitingCount"
        anchors { right: parent.right; top: parent.top; margins: Theme.s2 }
        count: root.count
    }
    MouseArea {
        id: area
        anchors.fill: parent
        onClicked: root.clicked()
    }
}
