import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// The round at a glance; opened, a card with all the rest stands beside it.
HudPanel {
    id: root
    required property InGameInfo host

    objectName: "shortBlock"
    implicitWidth: Math.max(Hud.u(54), figures.width + 2 * lines.x)
    implicitHeight: lines.height + 2 * Hud.u(3)

    Column {
        id: lines
        x: Hud.gap
        y: Hud.u(3)
        width: root.width - 2 * x
        Row {
            id: figures
            anchors.horizontalCenter: parent.horizontalCenter
            height: Hud.u(17)
            spacing: Hud.u(3)
            Image {
                anchors.verticalCenter: parent.verticalCenter
                visible: root.host.table.wind !== ""
                width: Hud.u(17)
                height: width
                source: root.host.roundWindIcon
                mipmap: true
            }
            HudText {
                anchors.verticalCenter: parent.verticalCenter
                visible: text !== ""
                text: root.host.numberInRound > 0 ? root.host.numberInRound
                    : root.host.table.dealNum > 0 && root.host.table.wind !== "" ? "" : root.host.gameRulesShort
                font.pixelSize: Hud.textM
                font.weight: Font.DemiBold
            }
            FALabel {
                anchors.verticalCenter: parent.verticalCenter
                visible: !root.host.table.isJMRules || root.host.jackpotAvailable
                // Coins, where there is a jackpot to look at.
                text: root.host.jackpotAvailable ? "\uf51e" : Chars.info_circle
                font.pixelSize: Hud.textXS
                ink: root.host.jackpotAvailable ? Theme.accent : Theme.ivorySoft
            }
            // The sticks on the table: those of riichi and the counters.
            Column {
                anchors.verticalCenter: parent.verticalCenter
                visible: root.host.table.isJMRules
                Stick { count: root.host.table.riichiCounter; mark: Theme.danger }
                Stick { count: root.host.table.jmCounter; mark: Theme.ink }
            }
        }
        Item {
            visible: root.host.gameTimeLabel !== ""
            width: parent.width
            height: Hud.u(4)
            ProgressBar {
                y: Hud.u(2)
                width: parent.width
                height: Hud.u(2)
                progress: root.host.gameProgress
            }
        }
    }
    component Stick: Row {
        id: stick
        property int count
        property color mark
        height: Hud.u(9)
        spacing: Hud.u(2)
        Rectangle {
            anchors.verticalCenter: parent.verticalCenter
            width: Hud.u(13)
            height: Hud.u(5)
            radius: height / 2
            color: Theme.ivory
            Rectangle {
                anchors.centerIn: parent
                width: Hud.u(3)
                height: width
                radius: width / 2
                color: stick.mark
            }
        }
        HudText {
            anchors.verticalCenter: parent.verticalCenter
            text: stick.count
            font.pixelSize: Hud.textXS
        }
    }
    MouseArea {
        id: badge
        width: parent.width
        height: Math.max(parent.height, Hud.touch)
        // A mouse has opened it by coming here, and closes it by leaving.
        onClicked: root.host.isOpened = !(Touches.lastWasFinger && root.host.isOpened)
    }
    MouseHover { onChanged: isOver => root.host.hovered(isOver) }
    Loader {
        id: expBlock
        active: root.host.isOpened
        x: root.parent && root.parent.x > Window.width / 2 ? -width - Hud.gap : root.width + Hud.gap
        sourceComponent: InGameInfoCard { host: root.host }
    }
    OpenPart { active: root.host.isOpened; onOpenChanged: if (!isOpen) root.host.isOpened = false }
    Connections {
        target: Touches
        function onPressed(at) { if (!Touches.isOn(badge, at) && !Touches.isOn(expBlock, at)) root.host.isOpened = false }
    }
}
