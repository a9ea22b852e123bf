import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// The rule tips slide over the right half of the waiting room, where its rules stand. The players and the buttons
// stay in sight and within reach, so that nobody keeps a table waiting because he is reading.
Item {
    id: root
    required property HelpOverlay host
    readonly property size room: host.tipData.room ?? Qt.size(width, height) // qmllint disable type
    readonly property real pad: Ui.isRoomy ? Theme.s6 : Theme.s3

    implicitWidth: Window.width
    implicitHeight: Window.height

    // A long name above the players fades before the tips, which would cut through a letter.
    Rectangle {
        anchors { right: panel.left; top: panel.top; topMargin: root.pad - Theme.s1 }
        width: Theme.u(28)
        height: 1.4 * (Ui.isRoomy ? Theme.textXL : Theme.textL)
        opacity: panel.opacity
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: Qt.alpha(Theme.panel, 0) }
            GradientStop { position: 0.8; color: Theme.panel }
        }
    }
    Rectangle {
        id: panel
        objectName: "ruleTips"
        property real opened
        readonly property real lowerEdge: (root.height + root.room.height) / 2 - root.pad * 1.3 - Theme.touch
        x: root.width / 2 + (1 - opened) * root.width / 4
        y: lowerEdge - height
        width: root.room.width / 2
        height: lowerEdge - (root.height - root.room.height) / 2
        opacity: Math.max(0.01, opened)
        radius: Theme.radius
        color: Theme.feltDark
        clip: true
        NumberAnimation on opened { to: 1; duration: 640; easing.type: Easing.OutCubic }
        MouseArea { anchors.fill: parent }

        ListView {
            id: tips
            x: Theme.s3
            width: panel.width - 2 * x
            height: closing.y - Theme.s1
            topMargin: Ui.isRoomy ? Theme.s6 : Theme.s2
            bottomMargin: Theme.s2
            spacing: Ui.isRoomy ? Theme.s6 : Theme.s2
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            // All of them, so that their height is known.
            cacheBuffer: 4000
            model: root.host.tipData.tips // qmllint disable type
            delegate: RuleTipRenderer {
                required property int index
                objectName: "ruleTip" + index
                width: ListView.view.width
                // On a small screen the long text would unfold out of sight.
                function comeIntoView() { ListView.view.positionViewAtIndex(index, ListView.Contain) }
                onHeightChanged: if (isExpanded) Qt.callLater(comeIntoView) // qmllint disable type
            }
        }
        SoftEdge { of: tips }
        Item {
            id: closing
            property real shown
            x: Theme.s3 + (1 - shown) * Theme.u(40)
            y: panel.height - height - Theme.s2
            width: tips.width
            height: Theme.touch
            opacity: shown
            enabled: shown > 0
            SequentialAnimation on shown {
                PauseAnimation { duration: 1800 }
                NumberAnimation { to: 1; duration: 400; easing.type: Easing.OutCubic }
            }
            TickBox {
                id: never
                objectName: "cbDoNotShowAgain"
                width: close.x - Theme.s1
                wraps: true
                text: Ui.texts.value("Game.Waiting.NotAgain")
                textColor: Theme.ivory
                onClicked: {
                    checked = !checked
                    if (checked)
                        root.host.act("ticked")
                }
            }
            PushButton {
                id: close
                objectName: "closeTips"
                anchors.right: parent.right
                width: Theme.u(Ui.isRoomy ? 96 : 72)
                primary: true
                sidePadding: Theme.s2
                text: Ui.texts.value("UI.Words.Close")
                onClicked: root.host.act(never.checked ? root.host.GOT_IT : root.host.CLOSE)
            }
        }
    }
}
