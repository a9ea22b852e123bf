import QtQuick
import Mahjong.Chat
import Mahjong.Controls
import Mahjong.Models

// A message at the table, in light letters on the dark ground. A notice has no menu, and leaves the room to the words.
Item {
    id: root
    required property ChatUI host
    required property IChatMsgModel message
    required property int index
    readonly property chatRow row: host.row(index)
    readonly property bool isNotice: row.kind === "system"
    // Those leave it some air: on a phone there is just room for a word and a notice.
    readonly property bool isBelowWords: y > 0 && host.row(index - 1).kind !== "system"
    width: parent ? parent.width : 0
    implicitHeight: isNotice ? text.y + text.height : Math.max(Theme.touch, text.y + text.height + Theme.s1)

    ChatAuthor {
        id: author
        visible: !root.isNotice
        width: parent.width
        host: root.host
        index: root.index
        row: root.row
        ink: Theme.accent
        timeInk: Theme.ivorySoft
        hasLaurel: false
    }
    FALabel {
        id: sign
        anchors.baseline: text.baseline
        visible: root.isNotice
        text: Chars.info_circle
        ink: Theme.ivorySoft
        font.pixelSize: Theme.textS
    }
    TextLine {
        id: text
        objectName: "text"
        x: root.isNotice ? sign.width + Theme.s1 : 0
        y: !root.isNotice ? author.height : root.isBelowWords ? -Theme.u(5) : 0
        width: parent.width - x
        wrapMode: Text.Wrap
        text: root.row.text
        color: root.isNotice ? Theme.ivorySoft : Theme.ivory
        font.pixelSize: root.isNotice ? Theme.textS : Ui.isRoomy ? Theme.textM : Theme.u(13)
    }
}
