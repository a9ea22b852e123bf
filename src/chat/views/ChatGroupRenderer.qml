import QtQuick
import Mahjong.Chat
import Mahjong.Controls
import Mahjong.Models

// A message that everybody in the room reads.
Item {
    id: root
    property ChatUI host
    property IChatMsgModel message
    property int index
    property chatRow row
    implicitHeight: Math.max(Theme.touch, text.y + text.height) + Theme.s2

    ChatAuthor {
        id: author
        width: parent.width
        host: root.host
        index: root.index
        row: root.row
    }
    TextLine {
        id: text
        objectName: "text"
        anchors.top: author.bottom
        width: parent.width
        wrapMode: Text.Wrap
        text: root.row.text
        color: root.row.kind === "system" ? Theme.inkSoft : Theme.ink
        font.weight: root.message.read ? Font.Normal : Font.Medium
    }
}
