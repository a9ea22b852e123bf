import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// The menu hangs from the upper edge: the player in the middle, settings and the way out at his sides.
Item {
    id: root
    required property LobbyMenu host
    readonly property real densityK: ({ 640: 4, 480: 3, 320: 2, 240: 1.5 })[Ui.applicationDPI] || (Ui.isTablet ? 2 : 1)
    readonly property bool compact: densityK === 1
    // The large classes of tablets hold finer screens, too, on which fingers are as thick as elsewhere.
    readonly property real k: Math.max(densityK, Theme.dp / 1.2)

    implicitHeight: 74 * k

    Row {
        id: row
        readonly property bool roomy: !root.compact && root.width >= 560 * root.k
        anchors.horizontalCenter: parent.horizontalCenter
        LobbyMenuBL0Skin {
            k: root.k
            visible: row.roomy
            icon: "LOGO_Dragon"
        }
        LobbyMenuBL1Skin {
            objectName: "menuSettings"
            k: root.k
            onClicked: root.host.showSettings()
        }
        Item { width: middle.width - 40 * root.k; height: 1 }
        LobbyMenuBR1Skin {
            objectName: "menuQuit"
            k: root.k
            onClicked: root.host.logOff()
        }
        LobbyMenuBR0Skin {
            k: root.k
            visible: row.roomy
            icon: "LOGO_Lotus"
        }
    }
    Item {
        id: middle
        anchors.horizontalCenter: parent.horizontalCenter
        width: (root.compact ? 330 : 350) * root.k
        height: 74 * root.k

        Image {
            anchors.fill: parent
            source: Ui.largePicture("lobbyMenuM")
            mipmap: true
        }
        ViewSkin {
            id: avatar
            x: 46 * root.k
            anchors.verticalCenter: parent.verticalCenter
            width: 42 * root.k
            height: 54 * root.k
            view: root.host.avatar
        }
        Column {
            anchors.left: avatar.right
            anchors.leftMargin: 10 * root.k
            anchors.right: tips.left
            anchors.verticalCenter: parent.verticalCenter
            spacing: 5 * root.k
            TextLine {
                objectName: "lobbyName"
                width: parent.width
                text: root.host.user.name || "" // qmllint disable type
                color: Theme.ivory
                font.pixelSize: 17 * root.k
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 12 * root.k
                font.weight: Font.Bold
            }
            Row {
                spacing: 12 * root.k
                transformOrigin: Item.Left
                scale: Math.min(1, parent.width / width)
                Repeater {
                    model: [{ name: "lobbyChips", icon: "reradeVuze", text: root.host.chipsText },
                            { name: "lobbyCoins", icon: "goldenCoin", text: root.host.coinsText }]
                    Row {
                        id: balance
                        required property var modelData
                        spacing: 4 * root.k
                        Image {
                            width: 18 * root.k
                            height: width
                            source: Ui.picture(balance.modelData.icon)
                            mipmap: true
                        }
                        TextLine {
                            objectName: balance.modelData.name
                            anchors.verticalCenter: parent.verticalCenter
                            text: balance.modelData.text
                            color: Theme.ivory
                            font.pixelSize: 14 * root.k
                        }
                    }
                }
            }
        }
        Item {
            id: tips
            objectName: "menuTips"
            anchors.right: parent.right
            anchors.rightMargin: 36 * root.k
            width: 48 * root.k
            height: parent.height
            Image {
                anchors.centerIn: parent
                width: 30 * root.k
                height: width
                source: Ui.picture("assets.dpi640.iconTipT")
                fillMode: Image.PreserveAspectFit
                mipmap: true
                opacity: tipsArea.pressed ? 0.6 : 1
            }
            MouseArea {
                id: tipsArea
                anchors.centerIn: parent
                width: Math.max(parent.width, Theme.touch)
                height: parent.height
                onClicked: root.host.showTips()
            }
        }
    }
}
