import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// Darkens the screen but for the choice of game types, which takes its taps, and says what it is for.
Item {
    id: root
    required property HelpOverlay host
    readonly property rect element: host.element || Qt.rect(0, 0, 0, 0)
    // The hole reaches a little beyond what it shows.
    readonly property rect hole: Qt.rect(element.x - 0.15 * element.width, element.y - 0.15 * element.height,
                                         1.3 * element.width, 1.3 * element.height)

    implicitWidth: Window.width
    implicitHeight: Window.height

    Repeater {
        model: [Qt.rect(0, 0, root.width, root.hole.top),
                Qt.rect(0, root.hole.top, root.hole.left, root.hole.height),
                Qt.rect(root.hole.right, root.hole.top, root.width - root.hole.right, root.hole.height),
                Qt.rect(0, root.hole.bottom, root.width, root.height - root.hole.bottom)]
        Rectangle {
            required property rect modelData
            x: modelData.x
            y: modelData.y
            width: modelData.width
            height: modelData.height
            color: "#99000000"
            MouseArea {
                anchors.fill: parent
                onClicked: root.host.act(root.host.TAP)
            }
        }
    }
    Rectangle {
        anchors.fill: vb
        anchors.margins: -Theme.s3
        radius: Theme.radius
        color: Theme.feltDark
    }
    Column {
        id: vb
        objectName: "vb"
        x: root.element.x + 1.3 * root.element.width
        y: Math.max(Theme.s4, (root.height - height) / 2)
        width: Math.min(root.width - x - Theme.s6, Theme.u(260))
        spacing: Theme.s3
        TextLine {
            width: parent.width
            wrapMode: Text.Wrap
            text: Ui.texts.value("Lobby.MainTabs.Games.Help.Title")
            color: Theme.accent
            font.pixelSize: Theme.textXL
            font.weight: Font.Bold
        }
        TextLine {
            width: parent.width
            wrapMode: Text.Wrap
            text: Ui.texts.value("Lobby.MainTabs.Games.Help.Message")
            color: Theme.ivory
        }
        PushButton {
            objectName: "gotIt"
            primary: true
            text: Ui.texts.value("Lobby.MainTabs.Games.Help.GotIt")
            onClicked: root.host.act(root.host.GOT_IT)
        }
    }
}
