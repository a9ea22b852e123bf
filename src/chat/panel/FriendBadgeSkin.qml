import QtQuick
import Mahjong.Chat
import Mahjong.Controls

// A contact's card; it takes no touches.
Item {
    id: root
    required property FriendBadge host
    implicitHeight: belts.y + belts.height + (belts.height > 0 ? Theme.s3 : 0)

    PanelFrame { anchors.fill: parent }
    ViewSkin {
        id: avatar
        x: Theme.s3
        y: Theme.s3
        view: root.host.avatar
    }
    Column {
        x: avatar.x + avatar.width + Theme.s3
        width: root.width - x - Theme.s3
        anchors.verticalCenter: avatar.verticalCenter
        TextLine {
            objectName: "frName"
            width: parent.width
            text: root.host.frName
            font.pixelSize: Theme.textL
            font.weight: Font.Bold
        }
        TextLine {
            width: parent.width
            visible: text !== ""
            text: root.host.status
            color: Theme.inkSoft
        }
    }
    Flow {
        id: belts
        x: Theme.s3
        y: avatar.y + avatar.height + Theme.s3
        width: root.width - 2 * x
        spacing: Theme.s2
        Repeater {
            model: root.host.belts
            ViewSkin {
                required property PlayerBelt modelData
                view: modelData
            }
        }
    }
}
