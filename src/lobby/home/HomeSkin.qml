import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// The player at the left, his game at the right, and below it the ways to everything else.
Item {
    id: root
    required property Home host
    // The whole page grows with the screen; where that is high, too, the page shows more.
    readonly property real zoom: Math.max(0.5, Math.min(width / Theme.u(557), height / Theme.u(270), 1.9))
    readonly property bool roomy: height > s(350)
    function s(points) { return Theme.u(points * zoom) }

    Item {
        id: page
        anchors.centerIn: parent
        width: Math.min(parent.width - 2 * root.s(10), root.s(610))
        height: root.s(root.roomy ? 338 : 248)

        HomePlayerCard {
            id: card
            width: root.s(206)
            height: parent.height
            host: root.host
            zoom: root.zoom
            roomy: root.roomy
        }
        Column {
            id: game
            anchors.left: card.right
            anchors.leftMargin: root.s(12)
            anchors.right: parent.right
            y: (dock.y - height) / 2

            TileRow {
                anchors.horizontalCenter: parent.horizontalCenter
                faces: ["bcs31", "bcs32", "bcs33", "bcs42", "bcs42"]
                tileWidth: root.s(root.roomy ? 60 : 40)
                fan: 6
            }
            Item { width: 1; height: root.s(root.roomy ? 22 : 11) }
            TextLine {
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: Ui.texts.value("Enum.GameTypes." + root.host.favGameTypeId)
                color: Theme.ivory
                font.pixelSize: root.s(18)
                font.weight: Font.Bold
            }
            TextLine {
                objectName: "homeTip"
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: Ui.texts.value(root.host.loadingVisible ? "Lobby.Home.Looking"
                                                              : "Lobby.MainTabs.Games.GameTypeTips." + root.host.favGameTypeId)
                color: Theme.ivorySoft
                font.pixelSize: root.s(12)
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: root.s(10)
            }
            Item { width: 1; height: root.s(root.roomy ? 18 : 9) }
            PushButton {
                objectName: "playClicked"
                anchors.horizontalCenter: parent.horizontalCenter
                width: root.s(214)
                height: root.s(52)
                primary: true
                busy: root.host.loadingVisible
                enabled: !busy
                text: Ui.texts.value("UI.Words.Play")
                textSize: root.s(21)
                onClicked: root.host.act(root.host.PLAY)
            }
        }
        Row {
            id: dock
            anchors.bottom: parent.bottom
            anchors.left: game.left
            anchors.right: game.right
            spacing: root.s(6)
            CaptionSize {
                id: captions
                readonly property real padding: Theme.s2
                inRow: true
                least: Theme.touch - padding
                captions: ways.model.map(way => Ui.texts.value(way.text))
                room: dock.width - (ways.count - 1) * dock.spacing - ways.count * padding
                largest: root.s(11)
            }
            Repeater {
                id: ways
                model: [{ name: root.host.COMMUNITY, icon: "assets.dpi640.iconTipC", text: "Lobby.MainTabs.Caption.105", act: true },
                        { name: root.host.TOURNAMENTS, icon: "assets.dpi640.kubok", text: "Lobby.MainTabs.Caption.104" },
                        { name: root.host.CASHIER, icon: "goldenCoin", text: "Lobby.Cashier.Caption" },
                        { name: root.host.VIEW_TIPS, icon: "assets.dpi640.iconTipT", text: "Lobby.Home.Tips" },
                        { name: root.host.SHOW_SETTINGS, icon: "assets.dpi640.ho_settings", text: "UI.Words.Settings", act: true }]
                HomeDockButton {
                    required property var modelData
                    required property int index
                    objectName: modelData.name
                    width: captions.share(index) + captions.padding
                    height: root.s(56)
                    icon: modelData.icon
                    text: Ui.texts.value(modelData.text)
                    textSize: captions.size
                    onClicked: modelData.act ? root.host.act(modelData.name) : root.host.click(modelData.name)
                }
            }
        }
    }
}
