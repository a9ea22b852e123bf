import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// What a hand is worth, over the points that it has brought or cost. As wide as its player's card, and low enough for
// the room below that.
ResultsBoard {
    id: root
    required property WinnerHandValue host
    readonly property real rowHeight: 33

    implicitWidth: 324
    implicitHeight: 10 + rowHeight * (value.visible ? 2 : 1)

    component Line: Item {
        property alias caption: name.text
        property alias amount: number.text
        property alias ink: number.color
        x: 16
        width: root.width - 2 * x
        height: root.rowHeight
        HudText {
            id: name
            anchors.verticalCenter: parent.verticalCenter
            width: parent.width - number.width - 8
            color: Theme.ivorySoft
            font.pixelSize: 28
            fontSizeMode: Text.HorizontalFit
        }
        HudText {
            id: number
            anchors.right: parent.right
            anchors.baseline: name.baseline
            font.pixelSize: 32
            font.weight: Font.Bold
        }
    }
    Line {
        id: value
        y: 5
        visible: root.host.isDraw || (root.host.hasFans && root.host.hasCombinations)
        caption: root.host.isDraw ? "" : Ui.texts.value("Game.EndGame.HandValue")
        amount: root.host.isDraw ? Ui.texts.value("Game.EndGame.Draw") : root.host.fun
        ink: Theme.accent
    }
    Line {
        y: root.height - 5 - height
        caption: Ui.texts.value("UI.Words.Points")
        amount: root.host.pointsText
        ink: Theme.ivory
    }
}
