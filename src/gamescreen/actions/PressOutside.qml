import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// Lies behind a menu and hears the presses beside it, which still do their own work.
MouseArea {
    objectName: "onlooker"
    signal heard

    x: -10000
    y: -10000
    width: 20000
    height: 20000
    onPressed: mouse => {
        mouse.accepted = false
        heard()
    }
}
