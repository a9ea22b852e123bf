import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// The ground of what is copied to a board on the table. Sizes on a board are its own, not the screen's.
Rectangle {
    radius: 18
    color: "#0a261e"
    border.width: 3
    border.color: "#80f8f1e0"
}
