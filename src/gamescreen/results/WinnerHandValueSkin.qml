import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// What a hand is worth, over the points that it has brought or cost.
ResultsBoard {
    id: root
    required property WinnerHandValue host

    implicitWidth: 192
    implicitHeight: 196

    component Line: HudText {
        x: 10
        width: 172
        horizontalAlignment: Text.AlignHCenter
        color: Theme.ivorySoft
        font.pixelSize: 28
        fontSizeMode: Text.HorizontalFit
    }
    Line { y: 8; text: Ui.texts.value("Game.EndGame.HandValue") }
    Line { y: 38; text: root.host.fun; color: Theme.accent; font.pixelSize: 50; font.weight: Font.Bold }
    Line { y: 102; text: Ui.texts.value("UI.Words.Points") }
    Line {
        y: 132
        text: (root.host.points > 0 ? "+" : "") + root.host.points
        color: Theme.ivory
        font.pixelSize: 42
        font.weight: Font.Bold
    }
}
