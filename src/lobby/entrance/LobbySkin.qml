import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// The menu above, six large ways on below.
Item {
    id: root
    required property Lobby host
    readonly property real gap: Ui.isTablet ? Theme.s4 : Theme.s2

    Binding { target: root.host; property: "headHeight"; value: menu.y + menu.height }
    // On a phone a notice lies over the title, if that has room for it: below are only keys, and on a long one above, too.
    readonly property real besideTitle: community.width + Theme.s2
    readonly property rect titlePlace: Qt.rect(Ui.sideInset + besideTitle, Window.height - height + actionBar.height / 2 - Theme.u(12),
                                              width - 2 * besideTitle, Theme.u(24))
    Binding {
        target: root.host
        property: "noticePlace"
        value: Ui.isRoomy || root.width < Theme.u(400) ? Qt.rect(0, 0, 0, 0) : root.titlePlace
    }

    Rectangle {
        id: actionBar
        x: -Ui.sideInset
        width: parent.width - 2 * x
        height: Theme.u(Ui.isTablet ? 40 : 24)
        color: Theme.feltDark
        opacity: 0.85
        LabelGradient {
            anchors.centerIn: parent
            text: Ui.texts.value("Lobby.MainMenu.Title")
            topColor: "#f8dfa6"
            bottomColor: Theme.accent
            font.pixelSize: Ui.isTablet ? Theme.textL : Theme.u(13)
            font.weight: Font.Bold
            font.letterSpacing: Theme.u(4)
        }
    }
    ViewSkin {
        id: menu
        width: parent.width
        anchors.top: actionBar.bottom
        view: root.host.menu
    }
    // A tablet has it in the navigation bar.
    MouseArea {
        id: community
        objectName: root.host.COMMUNITY
        anchors.right: parent.right
        width: communityLabel.width + 2 * Theme.s3
        height: Theme.touch
        visible: !Ui.isTablet
        onClicked: root.host.click(root.host.COMMUNITY)
        TextLine {
            id: communityLabel
            x: Theme.s3
            height: actionBar.height
            verticalAlignment: Text.AlignVCenter
            text: Ui.texts.value("Lobby.MainTabs.Caption.105") + "  ›"
            color: community.pressed ? Theme.accent : Theme.ivory
            font.pixelSize: Theme.u(14)
            font.weight: Font.DemiBold
        }
    }
    Grid {
        id: buttons
        readonly property real room: root.height - menu.y - menu.height - 2 * root.gap
        readonly property real buttonWidth: Math.min(Math.max(Theme.u(300), root.width * 0.27), (root.width - 4 * root.gap) / 3)
        readonly property real buttonHeight: Math.min(buttonWidth * 2 / 3, (room - root.gap) / 2)
        anchors.horizontalCenter: parent.horizontalCenter
        y: menu.y + menu.height + root.gap + (room - height) / 2
        columns: 3
        spacing: root.gap
        Repeater {
            id: tiles
            model: [{ action: root.host.GAMES_SCHOOL, icon: "assets.dpi640.signSchool", text: "Lobby.Buttons.GamesSchool" },
                    { action: root.host.GAMES_FUN, icon: "assets.dpi640.signFun", text: "Lobby.Buttons.GamesFun" },
                    { action: root.host.GAMES_MY, icon: "assets.dpi640.signMine", text: "Lobby.Buttons.GamesMy" },
                    { action: root.host.TOURNAMENTS, icon: "assets.dpi640.signTournaments", text: "Lobby.MainTabs.Caption.104" },
                    { action: root.host.CASHIER, icon: "assets.dpi640.signCashier", text: "Lobby.Cashier.Caption" },
                    { action: root.host.FRIENDS_AND_CHATS, icon: "assets.dpi640.signFriends", text: "Lobby.Buttons.FriendsAndChats" }]
            LobbyButtonSkin {
                required property var modelData
                objectName: modelData.action
                width: buttons.buttonWidth
                height: buttons.buttonHeight
                icon: modelData.icon
                text: Ui.texts.value(modelData.text)
                captions: tiles.model.map(tile => Ui.texts.value(tile.text)) // qmllint disable type
                count: modelData.action === root.host.FRIENDS_AND_CHATS ? root.host.unreadCount : 0
                onClicked: root.host.click(modelData.action)
            }
        }
    }
}
