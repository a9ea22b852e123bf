import QtQuick
import Mahjong.Chat
import Mahjong.Controls
import Mahjong.Gamescreen

// The chat hides a part of the table, so it asks for no more room than it has a use for.
Item {
    id: root
    required property InGameChat host
    readonly property bool isComplete: host.state === "complete"
    readonly property ChatInGameSkin chat: talk.item as ChatInGameSkin
    readonly property bool isWriting: chat ? chat.isWriting : false
    // Until somebody writes at this table, the line to write in is all that it shows.
    readonly property bool isBare: !host.hasNewMessages && !isWriting
    // On a phone it lies on the neighbour's melds: but for a moment its sign stands for it.
    readonly property bool isFolded: !chat || (!Ui.isRoomy && !host.isFresh && !isWriting && !isOpening)
    property bool isOpening: false
    readonly property bool hasRoomLeft: parent ? parent.x > Ui.sideInset : false
    readonly property real margin: Hud.u(2)
    readonly property real readingWidth: Hud.u(164)
    readonly property real lineHeight: Theme.touch + 2 * (Hud.gap + margin)

    implicitWidth: isFolded ? Hud.touch : isBare ? chat.shortLine + 2 * (Hud.gap + margin) : isWriting ? Hud.u(260) : readingWidth
    implicitHeight: isFolded ? Hud.touch : isBare ? lineHeight + Hud.touch
                  : Math.min(chat.wholeHeight + 2 * (Hud.gap + margin), Hud.u(180))

    HudButton {
        objectName: "btnChat"
        visible: root.isFolded
        glyph: root.host.hasUnreadMessages ? Chars.comment_dots : Chars.comment
        ink: root.host.hasUnreadMessages ? "#ff7a33" : "#999999"
        onClicked: {
            if (!root.isComplete)
                root.host.maximize()
            root.host.read()
            // Where there is nothing to read, he wants to write. Only a visible line can be given the keys.
            if (root.isFolded && root.chat) {
                root.isOpening = true
                root.chat.write()
                root.isOpening = false
            }
        }
    }
    Connections {
        target: Touches
        function onPressed(at) {
            if (!root.isFolded && Touches.isOn(root, at))
                root.host.read()
        }
    }
    HudPanel {
        id: panel
        objectName: "chatPanel"
        visible: !root.isFolded
        x: root.margin
        y: root.margin
        width: root.width - 2 * x
        height: (root.isBare ? root.lineHeight : root.height) - 2 * y
        ViewSkin {
            id: talk
            anchors.fill: parent
            anchors.margins: Hud.gap
            view: root.isComplete ? root.host.chatUI : null
        }
    }
    // Under the bare line, at the end of the short one, or beside the panel while the send button stands there.
    HudButton {
        objectName: "closeChat"
        visible: !root.isFolded
        x: root.isBare ? (root.hasRoomLeft ? root.width - width : 0)
         : !root.isWriting ? root.width - root.margin - width
         : root.hasRoomLeft ? -width : root.width
        y: root.isBare ? root.lineHeight : panel.y + panel.height - Hud.gap - (Theme.touch + height) / 2
        glyph: Chars.times
        ink: Theme.ivory
        onClicked: {
            // The line gives the keys back before it goes.
            root.forceActiveFocus()
            root.host.minimize()
        }
    }
}
