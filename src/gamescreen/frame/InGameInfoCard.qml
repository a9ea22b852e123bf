import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// The opened info panel: the table's figures, and beside them the jackpot.
HudPanel {
    id: root
    required property InGameInfo host
    readonly property real columnWidth: Hud.u(164)

    objectName: "expBlock"
    implicitWidth: columns.width + 2 * columns.x
    implicitHeight: columns.height + 2 * columns.y
    color: Qt.alpha(Hud.glass, 1)

    component Figure: Item {
        property alias label: labelText.text
        property alias value: valueText.text
        width: parent ? parent.width : 0
        height: Hud.u(17)
        HudText {
            id: labelText
            width: parent.width - valueText.width - Hud.gap
            color: Theme.ivorySoft
        }
        HudText {
            id: valueText
            anchors.right: parent.right
            font.weight: Font.DemiBold
        }
    }

    Row {
        id: columns
        x: Hud.u(12)
        y: Hud.u(10)
        spacing: Hud.u(12)
        Column {
            width: root.columnWidth
            HudText {
                width: parent.width
                text: root.host.table.gameName
                font.pixelSize: Hud.textM
                font.weight: Font.DemiBold
            }
            HudText {
                width: parent.width
                bottomPadding: Hud.gap
                text: root.host.gameRules
                color: Theme.accent
            }
            Figure {
                visible: root.host.table.wind !== ""
                label: Ui.texts.value("Game.View.RoundWind")
                value: visible ? Ui.texts.value("Enum.Sides." + root.host.table.wind.toLowerCase()) : ""
            }
            Figure {
                label: Ui.texts.value("Game.View.Deal")
                value: root.host.table.dealNum
            }
            Figure {
                label: Ui.texts.value("Game.View.MinPoints")
                value: root.host.table.minPts + (root.host.table.minPtsFans === "" ? ""
                    : " (" + Ui.texts.value("Game.View.Fans").replace("%%fans%%", root.host.table.minPtsFans) + ")")
            }
            Column {
                width: parent.width
                visible: root.host.table.isJMRules
                Figure { label: Ui.texts.value("Game.View.RiichiSticks"); value: root.host.table.riichiCounter }
                Figure { label: Ui.texts.value("Game.View.Counters"); value: root.host.table.jmCounter }
                Figure { label: Ui.texts.value("Game.View.Renchan"); value: root.host.table.renchanCounter }
                Figure { label: Ui.texts.value("Game.View.DealerChanges"); value: root.host.table.JM_DealerChanged }
            }
            Figure {
                visible: root.host.table.spectatorsCount > 0
                label: Ui.texts.value("Game.View.Spectators")
                value: root.host.table.spectatorsCount
            }
            Figure {
                visible: value !== ""
                // Clear of the bar beneath.
                height: Hud.u(20)
                label: Ui.texts.value("Game.View.TimeLeft")
                value: root.host.gameTimeLabel
            }
            ProgressBar {
                visible: root.host.gameTimeLabel !== ""
                width: parent.width
                progress: root.host.gameProgress
            }
        }
        Rectangle {
            visible: root.host.jackpotAvailable
            width: root.border.width
            height: root.height - 2 * columns.y
            color: Hud.line
        }
        Column {
            objectName: "jackpotBlock"
            visible: root.host.jackpotAvailable
            width: Hud.u(132)
            HudText {
                width: parent.width
                text: Ui.texts.value("Lobby.MainTabs.Caption.102") + " " + root.host.jackpotGameRulesShort
                font.pixelSize: Hud.textM
                font.weight: Font.DemiBold
            }
            HudText {
                width: parent.width
                text: root.host.jackpotPrizeText
                color: Theme.accent
                font.pixelSize: Hud.u(22)
                font.weight: Font.Bold
                fontSizeMode: Text.HorizontalFit
            }
            Repeater {
                model: root.host.jackpotRows
                Figure {
                    required property var modelData
                    label: modelData.label
                    value: modelData.value
                }
            }
            DGSkin {
                width: parent.width
                height: Math.min(implicitHeight, 4 * rowHeight)
                visible: height > 0
                host: root.host.participants
                showsHeaders: false
                rowHeight: Hud.u(17)
                textSize: Hud.textS
                ink: Theme.ivory
                lineColor: Hud.line
            }
        }
    }
}
