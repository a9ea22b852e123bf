import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// Dark glass over the table. No touch gets through it.
Rectangle {
    radius: Hud.radius
    color: Hud.glass
    border.width: Math.max(1, Hud.u(0.5))
    border.color: Hud.line

    MouseArea { anchors.fill: parent }
}
