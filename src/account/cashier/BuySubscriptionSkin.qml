import QtQuick
import Mahjong.Controls
import Mahjong.Account

// Where the player stands, the sale, the memberships side by side and what they are good for.
Flickable {
    id: root
    required property BuySubscription host
    readonly property bool isMember: host.state.startsWith("hasMembership")

    contentHeight: column.height
    topMargin: Math.max(0, (height - contentHeight) / 2)
    onTopMarginChanged: contentY = -topMargin
    boundsBehavior: Flickable.StopAtBounds
    clip: true

    component Terms: Column {
        id: terms
        property alias caption: caption.text
        property alias lots: tiles.model
        width: (parent.width - (parent as Row).spacing) / 2
        spacing: Theme.s2
        FittedLine {
            id: caption
            visible: Ui.isRoomy
            width: parent.width
            color: Theme.accent
            font.pixelSize: Theme.textXL
            font.weight: Font.Bold
        }
        Row {
            id: row
            spacing: Ui.isRoomy ? Theme.s4 : Theme.u(6)
            Repeater {
                id: tiles
                SubscrLotSkin {
                    required property SubscrLotRenderer modelData
                    lot: modelData
                    caption: Ui.isRoomy ? "" : terms.caption
                    width: (terms.width - row.spacing) / 2
                    height: Theme.u(Ui.isRoomy ? 180 : 66)
                }
            }
        }
    }

    Column {
        id: column
        // Room for the glow of a pressed tile.
        x: Theme.u(3)
        width: root.width - 2 * x
        spacing: Ui.isRoomy ? Theme.s6 : Theme.s1

        Item {
            width: parent.width
            height: Math.max(standing.height, help.height)
            Column {
                id: standing
                anchors.centerIn: parent
                width: parent.width - 2 * Theme.touch
                FittedLine {
                    objectName: "membHeading"
                    width: parent.width
                    visible: text !== ""
                    text: root.isMember ? root.host.membMessage : Ui.texts.value("Lobby.Cashier.SubscriptionPage.BecomeMember")
                    font.pixelSize: Ui.isRoomy ? Theme.u(28) : Theme.textM
                    font.weight: Font.Bold
                }
                FittedLine {
                    width: parent.width
                    // A phone has no room for it beside a sale.
                    visible: root.host.state !== "hasMembership_android" && (Ui.isRoomy || !root.host.offerMessageVisible)
                    text: Ui.texts.value(root.isMember ? "Lobby.Cashier.SubscriptionPage.Thanks" : "Enum.Membership.10-Cash")
                    color: Theme.ivorySoft
                    font.pixelSize: Ui.isRoomy ? Theme.textL : Theme.u(11)
                }
            }
            Image {
                id: help
                objectName: "membHelp"
                anchors { right: parent.right; rightMargin: Theme.s2; verticalCenter: parent.verticalCenter }
                width: Theme.u(Ui.isRoomy ? 40 : 24)
                height: width
                source: Ui.largePicture("assets.dpi640.helpIcon")
                mipmap: true
                opacity: helpArea.pressed ? 0.6 : 1
                MouseArea {
                    id: helpArea
                    anchors { top: parent.top; horizontalCenter: parent.horizontalCenter }
                    width: Theme.touch
                    height: Theme.touch
                    onClicked: root.host.showHelp()
                }
            }
        }
        OfferBanner {
            visible: root.host.offerMessageVisible
            textFormat: Text.StyledText
            text: root.host.offerMessage
        }
        Row {
            width: parent.width
            spacing: Ui.isRoomy ? Theme.s8 : Theme.s3
            Terms { caption: Ui.texts.value("Lobby.Cashier.SubscriptionPage.Vip"); lots: root.host.sVip } // qmllint disable type
            Terms { caption: Ui.texts.value("Lobby.Cashier.SubscriptionPage.Premium"); lots: root.host.sPrem } // qmllint disable type
        }
        TextLine {
            visible: !root.isMember
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            lineHeight: Ui.isRoomy ? 1.1 : 0.88
            color: Theme.ivory
            font.pixelSize: Ui.isRoomy ? Theme.textL : Theme.u(11)
            text: Ui.texts.value("Lobby.Cashier.SubscriptionPage.Introduction")
        }
    }
}
