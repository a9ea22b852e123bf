import QtQuick
import Mahjong.Controls
import Mahjong.Native

// The player at the left, his game at the right, and below it the ways to everything else.
Item {
    id: root
    required property QtObject host
    // The whole picture grows with the room that a tablet has.
    readonly property real zoom: Math.min(width / Theme.u(557), height / Theme.u(270), 1.7)
    function s(points) { return Theme.u(points * zoom) }

    Item {
        id: page
        anchors.centerIn: parent
        width: Math.min(parent.width - 2 * Theme.s3, root.s(620))
        height: root.s(246)

        HomePlayerCard {
            id: card
            width: root.s(214)
            height: parent.height
            host: root.host
            zoom: root.zoom
        }
        Item {
            id: play
            anchors.left: card.right
            anchors.leftMargin: root.s(12)
            anchors.right: parent.right
            height: parent.height

            TileRow {
                id: tiles
                anchors.horizontalCenter: parent.horizontalCenter
                y: root.s(4)
                faces: ["bcs31", "bcs32", "bcs33", "bcs41", "bcs42"]
                tileWidth: root.s(40)
                fan: 6
            }
            TextLine {
                id: gameName
                anchors.top: tiles.bottom
                anchors.topMargin: root.s(10)
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: Ui.texts.value("Enum.GameTypes." + root.host.favGameTypeId)
                color: Theme.ivory
                font.pixelSize: root.s(18)
                font.weight: Font.Bold
            }
            TextLine {
                id: tip
                objectName: "homeTip"
                anchors.top: gameName.bottom
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                text: Ui.texts.value(root.host.loadingVisible ? "Lobby.Home.Looking"
                                                              : "Lobby.MainTabs.Games.GameTypeTips." + root.host.favGameTypeId)
                color: Theme.ivorySoft
                font.pixelSize: root.s(12)
            }
            PushButton {
                objectName: "playClicked"
                anchors.top: tip.bottom
                anchors.topMargin: root.s(10)
                anchors.horizontalCenter: parent.horizontalCenter
                width: root.s(210)
                height: root.s(52)
                primary: true
                busy: root.host.loadingVisible
                enabled: !busy
                text: Ui.texts.value("UI.Words.Play")
                textSize: root.s(21)
                onClicked: root.host.act("playClicked")
            }
            Row {
                anchors.bottom: parent.bottom
                width: parent.width
                spacing: root.s(6)
                Repeater {
                    id: dock
                    model: [{ name: "communityClicked", icon: "iconTipC", text: "Lobby.MainTabs.Caption.105", act: true },
                            { name: "Tournaments", icon: "kubok", text: "Lobby.MainTabs.Caption.104" },
                            { name: "cashier", icon: "goldenCoin", text: "Lobby.Cashier.Caption" },
                            { name: "viewTips", icon: "iconTipT", text: "Lobby.Home.Tips" },
                            { name: "settingsClicked", icon: "ho_settings", text: "UI.Words.Settings", act: true }]
                    HomeDockButton {
                        required property var modelData
                        objectName: modelData.name
                        width: (play.width - (dock.count - 1) * root.s(6)) / dock.count
                        height: root.s(56)
                        icon: modelData.icon
                        text: Ui.texts.value(modelData.text)
                        textSize: root.s(10.5)
                        onClicked: modelData.act ? root.host.act(modelData.name) : root.host.click(modelData.name)
                    }
                }
            }
        }
    }
}
