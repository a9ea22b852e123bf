import QtQuick
import Mahjong.Controls

// The way back, at the left of a screen's bar.
GlyphButton {
    objectName: "btnBack"
    text: Chars.angle_left
    font.pixelSize: Theme.u(26)
}
