import QtQuick
import Mahjong.Chat
import Mahjong.Controls
import Mahjong.Models

// A message at the table, in light letters on the dark ground.
Item {
    id: root
    required property ChatUI host
    required property IChatMsgModel message
    required property int index
    readonly property chatRow row: host.row(index)
    readonly property bool isNotice: row.kind === "system"
    visible: message.chatId <= 0 || message.chatId === host.room
    width: parent ? parent.width : 0
    implicitHeight: Math.max(Theme.touch, text.y + text.height + Theme.s1)

    ChatAuthor {
        id: author
        width: parent.width
        host: root.host
        index: root.index
        row: root.row
        ink: Theme.accent
        timeInk: Theme.ivorySoft
        hasLaurel: false
    }
    TextLine {
        id: text
        objectName: "text"
        y: author.height
        width: parent.width
        wrapMode: Text.Wrap
        text: root.row.text
        color: root.isNotice ? Theme.ivorySoft : Theme.ivory
        font.pixelSize: root.isNotice ? Theme.textS : Ui.isRoomy ? Theme.textM : Theme.u(13)
    }
}
