import QtQuick
import Mahjong.Chat
import Mahjong.Models

// A message of the contacts panel's chat, drawn by its kind.
Loader {
    id: root
    required property ChatUI host
    required property IChatMsgModel message
    required property int index
    readonly property chatRow row: host.row(index)

    width: parent ? parent.width : 0
    sourceComponent: row.kind === "private" ? person : row.kind !== "" ? group : null

    Component {
        id: person
        ChatPersonRenderer { message: root.message; row: root.row }
    }
    Component {
        id: group
        ChatGroupRenderer { message: root.message; row: root.row; host: root.host; index: root.index }
    }
}
