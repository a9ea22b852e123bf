import QtQuick
import Mahjong.Controls

// Turns while something is awaited.
FALabel {
    id: root
    property bool running: true

    visible: running
    text: running ? Chars.circle_notch : ""
    font.pixelSize: Theme.textXL
    RotationAnimator on rotation {
        running: root.visible
        from: 0
        to: 360
        duration: 900
        loops: Animation.Infinite
    }
}
