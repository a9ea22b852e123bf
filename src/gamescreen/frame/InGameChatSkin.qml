import QtQuick
import Mahjong.Chat
import Mahjong.Controls
import Mahjong.Gamescreen

// Either face stands at the bottom of the height that it is given.
Item {
    id: root
    required property InGameChat host
    readonly property bool isComplete: host.state === "complete"

    implicitWidth: isComplete ? Hud.u(164) : Hud.touch

    HudButton {
        objectName: "btnChat"
        anchors.bottom: parent.bottom
        visible: root.host.state === "compact"
        glyph: root.host.hasUnreadMessages ? Chars.comment_dots : Chars.comment
        ink: root.host.hasUnreadMessages ? "#ff7a33" : "#999999"
        onClicked: root.host.maximize()
    }
    Loader {
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.bottom: parent.bottom
        anchors.margins: Hud.u(2)
        // Until somebody has written, the line to write in is all there is to show.
        height: root.host.hasMessages ? root.height - Hud.gap : Theme.touch + 2 * Hud.gap
        active: root.isComplete
        sourceComponent: HudPanel {
            ViewSkin {
                anchors.fill: parent
                anchors.margins: Hud.gap
                view: root.host.chatUI
            }
            // Beside the panel, where it takes no room from the messages.
            HudButton {
                objectName: "closeChat"
                x: (root.parent && root.parent.x > 0 ? -Hud.u(21) : parent.width + Hud.u(21)) - width / 2
                y: parent.height - Hud.gap - (Theme.touch + height) / 2
                glyph: Chars.times
                ink: Theme.ivory
                onClicked: {
                    // The line gives the keys back before it goes.
                    root.forceActiveFocus()
                    root.host.minimize()
                }
            }
        }
    }
}
