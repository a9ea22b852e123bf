import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// The notices, stacked upwards from the start point. A tap closes one. Its height ends with the lowest.
Item {
    id: root
    required property BubbleGameTip host
    readonly property real gap: 10
    property real stackTop

    function stack() {
        let top = host.startPosition.y
        for (let i = 0; i < tips.count; ++i) {
            const tip = tips.itemAt(i)
            if (!tip)
                continue
            if (i > 0)
                top -= gap + tip.height
            tip.y = top
            if (i === 0)
                implicitHeight = top + tip.height
        }
        stackTop = top
    }
    Connections {
        target: root.host
        function onStartPositionChanged() { root.stack() }
    }

    Repeater {
        id: tips
        model: root.host.tips
        onItemAdded: root.stack()
        Rectangle {
            id: tip
            required property var modelData
            objectName: "gameTip"
            x: root.host.startPosition.x - width
            width: message.x + message.width + Hud.u(10)
            height: Math.max(Hud.u(26), message.height + Hud.u(10))
            radius: Hud.radius
            color: Theme.panel
            onHeightChanged: root.stack()

            FALabel {
                x: Hud.u(8)
                anchors.verticalCenter: parent.verticalCenter
                text: ({ iconLamp: "\uf0eb", iconQuestion: "\uf059", iconUnderConstruction: Chars.clock,
                         iconExclamation: "\uf06a" })[tip.modelData.icon] || Chars.info_circle
                font.pixelSize: Hud.textM
                ink: Theme.accentText
            }
            TextLine {
                id: message
                x: Hud.u(28)
                anchors.verticalCenter: parent.verticalCenter
                width: Math.min(implicitWidth, Hud.u(184))
                wrapMode: Text.Wrap
                font.pixelSize: Hud.u(11)
                text: tip.modelData.text
            }
            MouseArea {
                anchors.centerIn: parent
                width: parent.width
                height: Math.max(parent.height, Hud.touch)
                onClicked: root.host.removeBubble(tip.modelData.id)
            }
        }
    }
}
