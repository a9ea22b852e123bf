import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A thin bar. It moves in coarse steps, so that a slow clock doesn't draw the table anew every second.
Rectangle {
    id: root
    property real progress: 0
    property alias fillColor: barFill.color

    implicitHeight: Hud.u(3)
    radius: height / 2
    color: Hud.line

    Rectangle {
        id: barFill
        width: root.width * Math.floor(Math.max(0, Math.min(1, root.progress)) * 40) / 40
        height: root.height
        radius: root.radius
        color: Theme.accent
    }
}
