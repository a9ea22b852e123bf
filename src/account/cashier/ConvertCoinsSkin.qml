import QtQuick
import Mahjong.Controls
import Mahjong.Account

// A card with the rate at its left, and at its right what the player has, types and gets.
Item {
    id: root
    required property ConvertCoins host

    function convert() {
        // The answer has emptied the field, which is no reason to type more.
        if (host.isBusy)
            return
        if (host.chipsToGet === 0)
            txtGCtoConvert.takeFocus()
        else
            txtGCtoConvert.input.focus = false
        host.convert()
    }

    component Sum: Amount {
        anchors.verticalCenter: parent.verticalCenter
        color: Theme.ink
        weight: Font.DemiBold
    }
    component Words: TextLine {
        anchors.verticalCenter: parent.verticalCenter
        color: Theme.inkSoft
        font.pixelSize: Ui.isRoomy ? Theme.textL : Theme.textM
    }

    Rectangle {
        id: card
        readonly property real padding: Ui.isRoomy ? Theme.s8 : Theme.s3
        anchors.centerIn: parent
        width: Math.min(parent.width, Theme.u(820))
        height: Math.min(parent.height, form.height + 2 * padding)
        radius: Theme.radius
        color: Theme.panel

        Column {
            id: rate
            x: card.padding
            anchors.verticalCenter: parent.verticalCenter
            width: Theme.u(Ui.isRoomy ? 160 : 104)
            spacing: Theme.s2
            Image {
                anchors.horizontalCenter: parent.horizontalCenter
                width: parent.width * 0.85
                height: width
                source: Ui.largePicture("assets.dpi640.convertCoins")
                mipmap: true
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: Theme.s1
                Sum { currency: 3; value: 1 }
                Words { text: "=" }
                Sum { currency: 2; value: root.host.convertRange }
            }
        }
        Column {
            id: form
            anchors { left: rate.right; right: parent.right; margins: card.padding; verticalCenter: parent.verticalCenter }
            spacing: Ui.isRoomy ? Theme.s6 : Theme.u(10)

            FittedLine {
                width: parent.width
                horizontalAlignment: Text.AlignLeft
                text: Ui.texts.value("Lobby.Cashier.ConvertPage.Caption")
                color: Theme.ink
                font.pixelSize: Ui.isRoomy ? Theme.textXL : Theme.textL
                font.weight: Font.Bold
            }
            Row {
                spacing: Theme.s3
                Words { text: Ui.texts.value("Lobby.Cashier.ConvertPage.YouHave") }
                Sum { currency: 3; value: root.host.coins }
                Sum { currency: 2; value: root.host.chips }
            }
            Row {
                spacing: Theme.s2
                TextField {
                    id: txtGCtoConvert
                    objectName: "txtGCtoConvert"
                    width: form.width - btnConvert.width - parent.spacing
                    // The answer empties it.
                    enabled: !root.host.isBusy
                    field: root.host.txtGCtoConvert
                    caption: Ui.texts.value("Lobby.Cashier.ConvertPage.Amount")
                    inputMethodHints: Qt.ImhDigitsOnly
                    onAccepted: root.convert()
                }
                PushButton {
                    id: btnConvert
                    objectName: "btnConvert"
                    maximumWidth: form.width * 0.36
                    primary: true
                    busy: root.host.isBusy
                    text: Ui.texts.value("Lobby.Cashier.ConvertPage.btnConvert")
                    onClicked: root.convert()
                }
            }
            Row {
                spacing: Theme.s3
                Words { text: Ui.texts.value("Lobby.Cashier.ConvertPage.YouGet") }
                Sum { objectName: "chipsToGet"; currency: 2; value: root.host.chipsToGet; weight: Font.Bold }
            }
        }
    }
}
