import QtQuick
import Mahjong.Account
import Mahjong.Controls

// What lies behind the login panel: a hand of tiles at the edge of the table. A tap brings a closed panel back.
Item {
    id: root
    required property Login host

    readonly property bool roomy: height > Theme.u(520)

    LabelGradient {
        anchors.horizontalCenter: parent.horizontalCenter
        y: (parent.height / 2 - Theme.u(168) - height) / 2
        visible: root.roomy
        text: "Mahjong"
        topColor: "#f8dfa6"
        bottomColor: Theme.accent
        font.pixelSize: Theme.u(72)
        font.weight: Font.Bold
    }
    TileRow {
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: parent.bottom
        anchors.bottomMargin: Theme.s6
        visible: root.roomy
        faces: ["bcs11", "bcs12", "bcs13", "bcs25", "bcs26", "bcs27", "bcs37", "bcs38", "bcs39", "bcs42", "bcs42", "bcs42", "bcs51"]
        tileWidth: Math.min(Theme.u(60), parent.width / 15)
    }
    Shortcut {
        sequence: "Menu"
        onActivated: root.host.openPanel()
    }
    PushButton {
        objectName: "openPanel"
        anchors.centerIn: parent
        visible: !root.host.panelOpen
        primary: true
        text: Ui.texts.value("Lobby.Login.SignIn")
        onClicked: root.host.openPanel()
    }
}
