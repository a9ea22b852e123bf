import QtQuick
import Mahjong.Controls

// The way back, at the left of a screen's bar.
GlyphButton {
    // Read by TapGate: one tap too many only leads to another screen.
    readonly property bool isHarmless: true
    objectName: "btnBack"
    text: Chars.angle_left
    font.pixelSize: Theme.u(26)
}
