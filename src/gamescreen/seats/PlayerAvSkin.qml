import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A player's card.
Rectangle {
    id: root
    required property PlayerAv host

    implicitWidth: Hud.u(72)
    implicitHeight: lines.height + 2 * Hud.gap
    radius: Hud.radius
    color: Qt.darker(host.color, 1.5)

    Column {
        id: lines
        x: Hud.gap
        y: Hud.gap
        width: root.width - 2 * x
        ViewSkin {
            width: parent.width
            height: Hud.u(56)
            view: root.host.avPic
        }
        HudText {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: root.host.playerName
        }
        HudText {
            width: parent.width
            visible: root.host.showPoints
            horizontalAlignment: Text.AlignHCenter
            text: root.host.points
        }
    }
    MouseArea {
        anchors.fill: parent
        cursorShape: Qt.PointingHandCursor
        onClicked: root.host.tapped()
    }
}
