import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// The rule tips slide in from the left. The rest of the waiting room stays within reach, so that nobody keeps a
// table waiting because he is reading.
Item {
    id: root
    required property HelpOverlay host
    readonly property real pad: Ui.sspx(8)
    readonly property real inner: 0.44 * width

    implicitWidth: Window.width
    implicitHeight: Window.height

    Rectangle {
        id: panel
        objectName: "ruleTips"
        property real opened
        width: Math.max(1, opened * (root.inner + 2 * root.pad))
        height: root.height
        color: Theme.feltDark
        clip: true
        NumberAnimation on opened { to: 1; duration: 640; easing.type: Easing.OutCubic }
        MouseArea { anchors.fill: parent }
        Rectangle { anchors.right: parent.right; width: Theme.u(2); height: parent.height; color: Theme.accentDark }

        ListView {
            x: root.pad
            width: root.inner - Theme.s1
            height: closing.y
            topMargin: Ui.isRoomy ? Theme.s8 : Theme.s3
            bottomMargin: Theme.s3
            spacing: Ui.isRoomy ? Theme.s6 : Theme.s3
            clip: true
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
        Item {
            id: closing
            property real shown
            x: root.pad + (1 - shown) * Ui.sspx(100)
            y: root.height - height - root.pad
            width: root.inner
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
                width: close.x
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
                width: Theme.u(Ui.isRoomy ? 96 : 64)
                primary: true
                sidePadding: Theme.s2
                text: Ui.texts.value("UI.Words.Close")
                onClicked: root.host.act(never.checked ? root.host.GOT_IT : root.host.CLOSE)
            }
        }
    }
}
