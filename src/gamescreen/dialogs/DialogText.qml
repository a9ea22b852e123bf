import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// What a dialog of the game says or asks.
TextLine {
    width: parent ? parent.width : 0
    padding: Theme.s1
    wrapMode: Text.Wrap
    font.pixelSize: Ui.isRoomy ? Theme.textL : Theme.u(14)
}
