import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

HudPanel {
    id: root
    required property SeatReservingTimer host

    objectName: "seatTimer"
    implicitWidth: label.width + Hud.u(20)
    implicitHeight: Hud.u(15)

    HudText {
        id: label
        anchors.centerIn: parent
        textFormat: Text.StyledText
        font.pixelSize: Hud.u(11)
        text: root.host.label
    }
}
