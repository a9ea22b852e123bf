import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// The ground of a row that can be tapped.
Rectangle {
    id: root
    property bool marked: false
    property alias takesTaps: area.enabled
    signal tapped

    radius: Theme.radius
    color: area.pressed ? Theme.panelShade : Theme.panel
    border.width: marked ? Theme.u(2) : 0
    border.color: Theme.accent

    MouseArea {
        id: area
        anchors.fill: parent
        onClicked: root.tapped()
    }
}
