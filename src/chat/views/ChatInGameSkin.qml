import QtQuick
import Mahjong.Chat
import Mahjong.Controls

// The chat at the table. It always comes back to the newest message.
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
        hintColor: Theme.ivorySoft
        row: ChatInGameGroupRenderer { host: root.host }
        onFollow: position => {
            contentY = contentHeight - height
            // Back at the bottom, it goes on following the new messages.
            if (position + 1 <= contentY)
                root.host.scrollValue = contentY
        }
    }
    ChatInput {
        id: input
        anchors.bottom: parent.bottom
        width: parent.width
        host: root.host
    }
}
