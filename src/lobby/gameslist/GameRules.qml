import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// The game in five paragraphs, over the whole screen until it is tapped.
Rectangle {
    id: root
    objectName: "gameRules"
    signal removeRules

    color: Theme.panel
    readonly property OpenPart host: OpenPart { active: true; onOpenChanged: if (!isOpen) root.removeRules() }
    Flickable {
        id: text
        anchors.fill: parent
        contentHeight: Math.max(height, paragraphs.height + 2 * Theme.s3)
        boundsBehavior: Flickable.StopAtBounds
        Column {
            id: paragraphs
            anchors.horizontalCenter: parent.horizontalCenter
            y: Math.max(Theme.s3, (root.height - height) / 3)
            width: Math.min(root.width - 2 * (Ui.sideInset + Theme.touch), Theme.u(760))
            spacing: Theme.s3
            Repeater {
                model: 5
                MarkupText {
                    required property int index
                    width: parent.width
                    wrapMode: Text.Wrap
                    lineHeight: 1.15
                    font.pixelSize: root.width > Theme.u(800) ? Theme.u(20) : Theme.textM
                    markup: Ui.texts.value("Lobby.MainTabs.Games.Rules." + (index + 1))
                }
            }
        }
        MouseArea {
            width: root.width
            height: parent.height
            onClicked: root.removeRules()
        }
    }
    SoftEdge { of: text; ground: Theme.panel }
    CloseButton {
        anchors { right: parent.right; rightMargin: Ui.sideInset }
        onClicked: root.removeRules()
    }
}
