import QtQuick
import Mahjong.Controls

// A player's picture on its mat, in its frame.
Item {
    id: root
    required property MUserAvatar host
    implicitWidth: Theme.u(35) + 2 * Theme.u(2)
    implicitHeight: Theme.u(45) + 2 * Theme.u(2)

    Rectangle {
        anchors.fill: parent
        radius: Theme.u(4)
        color: Theme.panelShade
    }
    ViewSkin {
        anchors.fill: parent
        anchors.margins: Theme.u(2)
        view: root.host.avLoader
    }
    Rectangle {
        anchors.fill: parent
        radius: Theme.u(4)
        color: "transparent"
        border.width: Theme.u(2)
        border.color: Theme.accent
    }
}
