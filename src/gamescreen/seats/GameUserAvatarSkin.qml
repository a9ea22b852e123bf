import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A player's picture with his seat wind, under snow while the game waits for his return.
Rectangle {
    id: root
    property GameUserAvatar host: null
    property int secondsAwaited: 0

    implicitWidth: Hud.u(32)
    implicitHeight: Hud.u(41)
    visible: host !== null
    radius: Hud.u(3)
    color: Theme.panelShade

    ViewSkin {
        anchors.fill: parent
        anchors.margins: Hud.u(1)
        view: root.host ? root.host.avPic : null
    }
    Loader {
        objectName: "fadeCanvas"
        anchors.fill: parent
        active: root.secondsAwaited > 0
        visible: active
        sourceComponent: Rectangle {
            color: "#99000000"
            radius: root.radius
            Noise {
                anchors.fill: parent
                opacity: 0.25
            }
            HudText {
                anchors.centerIn: parent
                text: root.secondsAwaited
                font.pixelSize: Hud.textM
                font.weight: Font.Bold
            }
        }
    }
    Rectangle {
        x: -Hud.u(2)
        y: root.height - height + Hud.u(2)
        visible: wind.text !== ""
        width: Hud.u(15)
        height: width
        radius: width / 2
        color: Theme.feltDark
        HudText {
            id: wind
            anchors.centerIn: parent
            text: root.host ? root.host.uSide : ""
            font.pixelSize: Hud.textXS
            font.weight: Font.Bold
        }
    }
    MouseArea {
        anchors.centerIn: parent
        width: Math.max(parent.width, Hud.touch)
        height: Math.max(parent.height, Hud.touch)
        onClicked: root.host.tapped()
    }
}
