import QtQuick
import Mahjong.Controls

// Lies under a floating menu and over all else: a press here dismisses the menu, and goes on.
MouseArea {
    property FloatingMenu menu
    x: -10000
    y: -10000
    width: 20000
    height: 20000
    enabled: menu ? menu.isOpen : false
    onPressed: mouse => {
        mouse.accepted = false
        menu.pressedOutside()
    }
}
