import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

TextLine {
    color: Theme.ivory
    font.pixelSize: Hud.textS
}
