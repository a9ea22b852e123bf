import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// The game items that may be used after a deal.
Column {
    id: root
    required property InGameItems host

    visible: host.isVisibleGameItems && (host.isVisibleOpenWall || host.isVisibleCoffeeBreak)
    spacing: Hud.u(2)

    component GameItem: HudPanel {
        id: item
        property alias glyph: icon.text
        property alias label: name.text
        signal clicked
        width: parent ? parent.width : 0
        height: Hud.touch
        color: area.containsPress ? Hud.glassPressed : Hud.glass
        FALabel {
            id: icon
            anchors.horizontalCenter: parent.horizontalCenter
            y: Hud.u(6)
            ink: Theme.accent
            font.pixelSize: Hud.u(16)
        }
        HudText {
            id: name
            x: Hud.u(2)
            y: Hud.u(25)
            width: item.width - 2 * x
            horizontalAlignment: Text.AlignHCenter
            font.pixelSize: Hud.textXS
            fontSizeMode: Text.HorizontalFit
        }
        MouseArea {
            id: area
            anchors.fill: parent
            onClicked: item.clicked()
        }
    }

    HudPanel {
        width: parent.width
        height: Hud.u(15)
        HudText {
            anchors.fill: parent
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
            text: Ui.texts.value("Game.EndGame.YouCanUse")
            color: Theme.ivorySoft
            font.pixelSize: Hud.u(9)
            fontSizeMode: Text.HorizontalFit
        }
    }
    GameItem {
        objectName: "btnOpenWall"
        visible: root.host.isVisibleOpenWall
        glyph: Chars.eye
        label: Ui.texts.value("Enum.GameItems.4")
        onClicked: root.host.use("OpenWall")
    }
    GameItem {
        objectName: "btnCoffeeBreak"
        visible: root.host.isVisibleCoffeeBreak
        glyph: Chars.coffee
        label: Ui.texts.value("Enum.GameItems.1")
        onClicked: root.host.use("CoffeeBreak")
    }
}
