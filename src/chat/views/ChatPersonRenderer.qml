import QtQuick
import Mahjong.Chat
import Mahjong.Controls
import Mahjong.Models

// A private message in its bubble; the first of a run names who wrote it.
Item {
    id: root
    property IChatMsgModel message
    property chatRow row
    implicitHeight: msgBox.y + msgBox.height + Theme.s1

    Rectangle {
        id: letter
        visible: root.row.authorChanged && !root.row.isMine
        y: Theme.s1
        width: Theme.u(28)
        height: width
        radius: width / 2
        color: root.row.bgColor
        TextLine {
            anchors.centerIn: parent
            text: root.row.nameLetter
            font.weight: Font.Bold
        }
    }
    Rectangle {
        id: msgBox
        objectName: "msgBox"
        readonly property real room: root.width - Theme.u(36) - Theme.s8
        x: root.row.isMine ? root.width - width : Theme.u(36)
        y: root.row.authorChanged ? Theme.s1 : 0
        width: Math.max(text.width, dateContainer.width) + 2 * Theme.s3
        height: text.height + dateContainer.height + 2 * Theme.s1
        radius: Theme.radius
        color: root.row.bgColor
        ToolTip { text: root.row.tooltip; floats: true }
        TextLine {
            id: text
            objectName: "text"
            x: Theme.s3
            y: Theme.s1
            width: Math.min(implicitWidth, msgBox.room - 2 * Theme.s3)
            wrapMode: Text.Wrap
            text: root.row.text
        }
        TextLine {
            id: dateContainer
            x: root.row.isMine ? parent.width - width - Theme.s3 : Theme.s3
            anchors.top: text.bottom
            text: root.row.time
            color: Theme.inkSoft
            font.pixelSize: Theme.textS
        }
    }
}
