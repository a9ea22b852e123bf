import QtQuick
import Mahjong.Chat
import Mahjong.Controls

// Fills the screen, or what a running game leaves of it: the contacts on the left, the chosen conversation on the
// right. The title stands over the conversation, because a phone needs all its height for the contacts.
Rectangle {
    id: root
    required property FriendsAndChatUI host
    readonly property real margin: Ui.isRoomy ? Theme.s4 : Theme.s1
    readonly property real sideMargin: Math.max(margin, Theme.s2)
    readonly property real listHeight: contacts.height - publicChat.height - 3 * (Theme.touch + contacts.spacing)
    readonly property rect room: host.room
    readonly property bool fillsScreen: room.width <= 0
    readonly property real sideInset: fillsScreen ? Ui.sideInset : 0
    // Beside a game a phone has room for the conversation alone.
    readonly property bool isNarrow: !fillsScreen && room.width < Theme.u(500)

    implicitWidth: fillsScreen ? Window.width : room.width
    implicitHeight: fillsScreen ? Window.height : room.height
    Binding { target: root.host; property: "x"; value: root.room.x }
    Binding { target: root.host; property: "y"; value: root.room.y }
    color: Theme.panel
    transform: Translate { id: pull }

    function showBadge(userId) {
        host.contactHeld(userId)
        fade.stop()
        badge.opacity = 1
    }

    MouseArea {
        anchors.fill: parent
        hoverEnabled: true
        onWheel: wheel => wheel.accepted = true
    }
    Column {
        id: contacts
        visible: !root.isNarrow
        x: root.sideMargin + root.sideInset
        y: root.margin
        width: Math.min(Theme.u(300), Math.round(root.width * 0.42))
        height: root.height - 2 * y
        spacing: Theme.u(Ui.isRoomy ? 4 : 2)

        Row {
            // At the left: the toasts that tell of friends and messages fill the other corner.
            CloseButton {
                id: closeButton
                objectName: "closeButton"
                anchors.verticalCenter: parent.verticalCenter
                onClicked: root.host.closeButtonClicked()
            }
            FACRenderer {
                id: publicChat
                objectName: "publicChat"
                width: contacts.width - closeButton.width
                panel: root.host
                contact: root.host.publicChat
                onClicked: root.host.publicClicked()
            }
        }
        ContactSection {
            width: parent.width
            panel: root.host
            group: "friends"
            model: root.host.friendsList
            listHeight: root.listHeight
            emptyText: Ui.texts.value("Chat.Empty.Friends")
            header.label: Ui.texts.value("UI.Words.Friends")
            header.charIcon: Chars.user_friends
            header.unreadCount: root.host.unreadMsgCountFriends
            header.showSettingsIcon: !root.host.isOverTable
            onHeld: userId => root.showBadge(userId)
            onLetGo: fade.restart()
        }
        ContactSection {
            width: parent.width
            panel: root.host
            group: "recents"
            model: root.host.recentList
            listHeight: root.listHeight
            emptyText: Ui.texts.value("Chat.Empty.Recents")
            header.label: Ui.texts.value("UI.Words.RecentContacts")
            header.charIcon: Chars.clock
            header.unreadCount: root.host.unreadMsgCountRecent
            onHeld: userId => root.showBadge(userId)
            onLetGo: fade.restart()
        }
        ContactSection {
            width: parent.width
            panel: root.host
            group: "ignored"
            model: root.host.ignoredList
            listHeight: root.listHeight
            emptyText: Ui.texts.value("Chat.Empty.Ignored")
            header.label: Ui.texts.value("UI.Words.Ignored")
            header.charIcon: Chars.user_slash
            header.unreadCount: root.host.unreadMsgCountIgnore
            onHeld: userId => root.showBadge(userId)
            onLetGo: fade.restart()
        }
    }
    Rectangle {
        id: conversation
        anchors.left: root.isNarrow ? parent.left : contacts.right
        anchors.leftMargin: root.isNarrow ? 0 : root.sideMargin
        anchors.right: parent.right
        height: parent.height
        color: Theme.ivory

        Rectangle {
            id: titleRow
            width: parent.width
            height: Theme.u(Ui.isRoomy ? 56 : 44)
            color: Theme.felt
            Column {
                anchors.left: parent.left
                anchors.leftMargin: root.isNarrow ? Theme.touch : Theme.s4
                anchors.right: parent.right
                anchors.rightMargin: Theme.s2
                anchors.verticalCenter: parent.verticalCenter
                spacing: -Theme.u(3)
                TextLine {
                    width: parent.width
                    visible: root.host.activeId !== 0
                    text: root.host.title
                    color: Theme.ivorySoft
                    font.pixelSize: Theme.u(11)
                }
                TextLine {
                    width: parent.width
                    text: root.host.activeId !== 0 ? root.host.activeName : root.host.title
                    color: Theme.ivory
                    font.pixelSize: Theme.textL
                    font.weight: Font.Bold
                }
            }
            // The panel can be pulled aside by its title, for a look at what it covers.
            MouseArea {
                property point grip
                objectName: "panelTitle"
                anchors.fill: parent
                onPressed: mouse => grip = Qt.point(mouse.x, mouse.y)
                onPositionChanged: mouse => {
                    pull.x += mouse.x - grip.x
                    pull.y += mouse.y - grip.y
                }
                onPressedChanged: springBack.running = !pressed
            }
            CloseButton {
                objectName: "closeButton"
                visible: root.isNarrow
                color: Theme.ivory
                onClicked: root.host.closeButtonClicked()
            }
        }
        ViewSkin {
            anchors.fill: parent
            anchors.margins: root.sideMargin
            anchors.topMargin: titleRow.height
            anchors.rightMargin: root.sideMargin + root.sideInset
            view: root.host.chatUI
        }
        ViewSkin {
            id: badge
            x: Theme.s4
            y: titleRow.height + Theme.s2
            width: Math.min(Theme.u(400), parent.width - 2 * x)
            view: root.host.gpp
            opacity: 0
            visible: opacity > 0
        }
    }
    NumberAnimation { id: springBack; target: pull; properties: "x,y"; to: 0; duration: 160; easing.type: Easing.OutCubic }
    SequentialAnimation {
        id: fade
        PauseAnimation { duration: 200 }
        NumberAnimation { target: badge; property: "opacity"; to: 0; duration: 250; easing.type: Easing.OutCubic }
    }
}
