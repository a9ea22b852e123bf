import QtQuick
import Mahjong.Chat
import Mahjong.Controls
import Mahjong.Gamescreen

// The chat hides a part of the table, so it asks for no more room than it has a use for.
Item {
    id: root
    required property InGameChat host
    readonly property ChatInGameSkin chat: talk.item as ChatInGameSkin
    // As long as nothing has been said.
    readonly property bool isLineAlone: !!chat && chat.wholeHeight <= Theme.touch
    // Nothing of it can stand below the line to write in.
    property bool isAtFloor: false
    readonly property bool hasRoomLeft: parent ? parent.x > Ui.sideInset : false
    readonly property real margin: Hud.u(2)
    readonly property real readingWidth: Hud.u(164)
    readonly property real lineHeight: Theme.touch + 2 * (Hud.gap + margin)

    implicitWidth: !chat || host.face === InGameChat.Folded ? Hud.touch
                 : host.face === InGameChat.Bare ? chat.shortLine + 2 * (Hud.gap + margin)
                 : host.face === InGameChat.Writing ? Hud.u(260) : readingWidth
    implicitHeight: !chat || host.face === InGameChat.Folded ? Hud.touch
                  : isLineAlone ? lineHeight + (isAtFloor ? 0 : Hud.touch) : Math.min(chat.wholeHeight + 2 * (Hud.gap + margin), Hud.u(180))

    function isTouched(at) { return Touches.isOn(panel, at) || Touches.isOn(close, at) }

    HudButton {
        objectName: "btnChat"
        visible: root.host.face === InGameChat.Folded
        glyph: root.host.hasUnreadMessages ? Chars.comment_dots : Chars.comment
        ink: root.host.hasUnreadMessages ? "#ff7a33" : "#999999"
        onClicked: {
            if (root.host.state !== "complete")
                root.host.maximize()
            root.host.read()
            // Where there is nothing to read, he wants to write.
            if (root.host.face === InGameChat.Folded && root.chat) {
                root.host.write()
                root.chat.write()
            }
        }
    }
    Connections {
        target: Touches
        function onPressed(at) {
            if (root.host.face !== InGameChat.Folded && Touches.isOn(root, at))
                root.host.read()
        }
    }
    HudPanel {
        id: panel
        objectName: "chatPanel"
        visible: root.host.face !== InGameChat.Folded
        x: root.margin
        y: root.margin
        width: root.width - 2 * x
        height: (root.isLineAlone ? root.lineHeight : root.height) - 2 * y
        ViewSkin {
            id: talk
            anchors.fill: parent
            anchors.margins: Hud.gap
            view: root.host.state === "complete" ? root.host.chatUI : null
        }
    }
    // At the end of the line. Where that is too long or has the send button there, under it or beside the panel.
    HudButton {
        id: close
        objectName: "closeChat"
        // On a phone a line that nobody writes in goes by itself.
        visible: panel.visible && (Ui.isRoomy || root.host.face !== InGameChat.Bare)
        x: root.host.face === InGameChat.Reading ? root.width - root.margin - width
         : root.isLineAlone && !root.isAtFloor ? (root.hasRoomLeft ? root.width - width : 0)
         : root.hasRoomLeft ? -width : root.width
        y: root.isLineAlone && !root.isAtFloor ? root.lineHeight : panel.y + panel.height - Hud.gap - (Theme.touch + height) / 2
        glyph: Chars.times
        ink: Theme.ivory
        onClicked: {
            // The line gives the keys back before it goes.
            root.forceActiveFocus()
            root.host.minimize()
        }
    }
}
