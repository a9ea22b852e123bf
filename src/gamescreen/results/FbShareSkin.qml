import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// The praise and the button take turns in one place.
Item {
    id: root
    required property FbShare host

    implicitWidth: Math.max(lbl.width, btn.width)
    implicitHeight: Hud.touch

    HudText {
        id: lbl
        anchors.centerIn: parent
        opacity: root.host.lblAlpha
        text: Ui.texts.value("Lobby.Bubbles.GameWinFBm")
        color: Theme.accent
        font.pixelSize: Hud.u(18)
        font.weight: Font.Bold
    }
    PushButton {
        id: btn
        objectName: "btnShare"
        anchors.centerIn: parent
        visible: opacity > 0
        opacity: root.host.btnAlpha
        text: Ui.texts.value("Game.EndGame.Share")
        onClicked: root.host.tapped()
    }
}
