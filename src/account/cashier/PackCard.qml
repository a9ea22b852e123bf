import QtQuick
import Mahjong.Controls
import Mahjong.Account

Rectangle {
    id: root
    // {count, price, currency, discount}
    required property var pack
    signal bought

    radius: Theme.radius
    color: Theme.panelShade

    Column {
        anchors.centerIn: parent
        width: parent.width - 2 * (Ui.isRoomy ? Theme.s4 : Theme.s2)
        spacing: Ui.isRoomy ? Theme.s4 : Theme.u(6)
        FittedLine {
            width: parent.width
            text: "× " + root.pack.count
            color: Theme.ink
            font.pixelSize: Ui.isRoomy ? Theme.textXXL : Theme.textXL
            font.weight: Font.Bold
        }
        Amount {
            anchors.horizontalCenter: parent.horizontalCenter
            currency: root.pack.currency
            value: root.pack.price
            color: Theme.ink
        }
        PushButton {
            objectName: "buyPack" + root.pack.count
            width: parent.width
            primary: true
            text: Ui.texts.value("Lobby.Cashier.BuyGameItems.Buy")
            onClicked: root.bought()
        }
    }
    Ribbon {
        x: Theme.s1
        y: Theme.s1
        visible: root.pack.discount > 0
        text: "−" + Ui.texts.value("UI.Basic.Percent").replace("%%value%%", root.pack.discount)
    }
}
