import QtQuick
import Mahjong.Chat
import Mahjong.Controls

// The chat at the table. Until the player writes, its line is short and has no button.
Item {
    id: root
    required property ChatDGS host
    readonly property real shortLine: Theme.u(96)
    // With all that has been said.
    readonly property real wholeHeight: list.textHeight + input.height

    function write() { input.enter() }
    // The line itself tells nothing when it goes.
    Component.onDestruction: if (input.hasFocus) host.focusChanged(false)

    ChatList {
        id: list
        anchors.top: parent.top
        anchors.bottom: input.top
        width: parent.width
        host: root.host
        hintColor: Theme.ivorySoft
        row: ChatInGameGroupRenderer { host: root.host }
        onFollow: position => contentY = position
    }
    // The dark glass over the table.
    SoftEdge { of: list; ground: Qt.darker(Theme.feltDark, 1.5); reach: Theme.s4 }
    ChatInput {
        id: input
        anchors.bottom: parent.bottom
        width: hasFocus ? parent.width : Math.max(root.shortLine, parent.width - Theme.u(64))
        hasButton: hasFocus
        // The table needs the keys, and the room of the on-screen keyboard.
        keepsFocus: false
        isDark: true
        host: root.host
        OpenPart { active: input.hasFocus; onOpenChanged: if (!isOpen) input.leave() }
    }
}
