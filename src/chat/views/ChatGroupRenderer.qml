import QtQuick
import Mahjong.Controls

// A message that everybody in the room reads.
Item {
    id: root
    property QtObject host
    property QtObject message
    property int index
    property var row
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
        text: root.message.message
        font.weight: root.message.read ? Font.Normal : Font.Medium
    }
}
