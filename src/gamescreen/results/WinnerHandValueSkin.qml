import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// What a hand is worth, over the points that it has brought or cost.
ResultsBoard {
    id: root
    required property WinnerHandValue host
    readonly property bool tellsValue: host.hasFans && host.hasCombinations && !host.isDraw

    implicitWidth: 192
    // In some languages its caption has two lines.
    readonly property real more: tellsValue ? caption.height - captionSize.height : 0
    implicitHeight: tellsValue ? 196 + more : host.isDraw ? 168 : 102

    component Line: HudText {
        x: 10
        width: 172
        horizontalAlignment: Text.AlignHCenter
        color: Theme.ivorySoft
        font.pixelSize: 28
        fontSizeMode: Text.HorizontalFit
    }
    TextMetrics { id: captionSize; font: caption.font; text: "A" }
    Line {
        id: caption
        y: 8
        visible: root.tellsValue
        text: Ui.texts.value("Game.EndGame.HandValue")
        wrapMode: Text.WordWrap
        lineHeight: 0.85
        fontSizeMode: Text.FixedSize
    }
    Line {
        y: root.host.isDraw ? 8 : 38 + root.more
        visible: root.tellsValue || root.host.isDraw
        text: root.host.isDraw ? Ui.texts.value("Game.EndGame.Draw") : root.host.fun
        color: Theme.accent
        font.pixelSize: 50
        font.weight: Font.Bold
    }
    Line { y: root.implicitHeight - 94; text: Ui.texts.value("UI.Words.Points") }
    Line {
        y: root.implicitHeight - 64
        text: root.host.pointsText
        color: Theme.ivory
        font.pixelSize: 42
        font.weight: Font.Bold
    }
}
