import QtQuick
import Mahjong.Controls
import Mahjong.Account

Rectangle {
    id: root
    // {id, name, price, currency}
    required property var item
    signal tapped

    objectName: "gameItem" + item.id
    radius: Theme.radius
    color: area.pressed ? Theme.panelShade : Theme.panel

    Rectangle {
        id: badge
        x: y
        y: (parent.height - height) / 2
        width: parent.height * 0.72
        height: width
        radius: width / 2
        color: Theme.feltDark
        Image {
            anchors { fill: parent; margins: parent.width * 0.16 }
            source: Ui.largePicture("assets.dpi640.gameItem3_" + root.item.id)
            mipmap: true
        }
    }
    Column {
        anchors { left: badge.right; right: parent.right; margins: badge.x; verticalCenter: parent.verticalCenter }
        FittedLine {
            width: parent.width
            horizontalAlignment: Text.AlignLeft
            text: root.item.name
            color: Theme.ink
            font.pixelSize: Ui.isRoomy ? Theme.textXL : Theme.textL
            font.weight: Font.Bold
        }
        Row {
            visible: root.item.price >= 0
            spacing: Theme.s2
            TextLine {
                anchors.verticalCenter: parent.verticalCenter
                text: Ui.texts.value("Lobby.Cashier.SubscriptionPage.StartingAt")
                color: Theme.inkSoft
                font.pixelSize: Ui.isRoomy ? Theme.textL : Theme.u(13)
            }
            Amount { currency: root.item.currency; value: root.item.price; color: Theme.ink }
        }
    }
    MouseArea { id: area; anchors.fill: parent; onClicked: root.tapped() }
}
