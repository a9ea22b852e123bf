import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// Tells when a mouse comes and goes. A finger hovers too, from its touch until it is lifted: that is left out.
HoverHandler {
    signal changed(bool isOver)

    acceptedDevices: PointerDevice.Mouse | PointerDevice.TouchPad
    onHoveredChanged: if (!Touches.lastWasFinger) changed(hovered)
}
