import QtQuick
import Mahjong.Chat
import Mahjong.Controls

// The chat of the contacts panel: one's own private messages on the right, everything else on the left.
Item {
    id: root
    required property ChatDGS host

    ChatList {
        id: list
        anchors.top: parent.top
        anchors.bottom: input.top
        anchors.bottomMargin: Theme.s2
        width: parent.width
        host: root.host
        row: ChatRowSkin { host: root.host }
        onMovementStarted: animateEffect.stop()
        onFollow: position => {
            animateEffect.duration = animateEffect.shown ? 160 : 0
            animateEffect.shown = true
            animateEffect.to = position
            animateEffect.restart()
        }
    }
    SoftEdge { of: list; ground: Theme.ivory; reach: Theme.s4 }
    NumberAnimation {
        id: animateEffect
        property bool shown: false
        target: list
        property: "contentY"
        easing.type: Easing.OutQuad
    }
    ChatInput {
        id: input
        anchors.bottom: parent.bottom
        width: parent.width
        host: root.host
    }
}
