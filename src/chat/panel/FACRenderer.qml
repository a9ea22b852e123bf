import QtQuick
import Mahjong.Chat
import Mahjong.Controls

// A contact or the public chat: mark, name, status, laurel and, for a contact, his menu.
Item {
    id: root
    required property FriendsAndChatUI panel
    required property contactRow contact
    // The list is sorted anew whenever somebody comes or goes.
    readonly property RowView host: RowView { subject: root.contact.userId + "@" + root.y }
    readonly property bool isContact: contact.nameChar === ""
    readonly property bool selected: panel.activeId === contact.userId
    signal clicked
    signal held
    signal letGo

    implicitHeight: Theme.u(Ui.isRoomy ? 52 : 44)

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: Qt.alpha(Theme.accent, root.selected ? 0.35 : area.containsMouse ? 0.12 : 0)
    }
    MouseArea {
        id: area
        anchors.fill: parent
        hoverEnabled: true
        onClicked: root.clicked()
        onPressAndHold: mouse => {
            mouse.accepted = root.isContact
            root.held()
        }
        onReleased: root.letGo()
        onCanceled: root.letGo()
    }
    Rectangle {
        id: mark
        x: Theme.s2
        anchors.verticalCenter: parent.verticalCenter
        width: Theme.u(32)
        height: width
        radius: width / 2
        color: Qt.tint(Theme.ivory, Qt.alpha(root.contact.nameColor, 0.3))
        border.width: Theme.u(2)
        border.color: root.contact.nameColor
        TextLine {
            anchors.centerIn: parent
            text: root.contact.nameLetter
            font.weight: Font.Bold
        }
        FALabel {
            anchors.centerIn: parent
            text: root.contact.nameChar
            font.pixelSize: Theme.textM
        }
        Rectangle {
            objectName: "unread" + root.contact.userId
            visible: root.contact.hasUnread
            x: parent.width - Theme.u(10)
            y: -Theme.u(3)
            width: Theme.u(14)
            height: width
            radius: width / 2
            color: Theme.danger
            border.width: Theme.u(2)
            border.color: Theme.panel
        }
    }
    Column {
        anchors.left: mark.right
        anchors.leftMargin: Theme.s2
        anchors.right: laurel.left
        anchors.verticalCenter: parent.verticalCenter
        spacing: -Theme.u(2)
        TextLine {
            width: parent.width
            text: root.contact.name
            font.weight: root.contact.hasUnread ? Font.Bold : Font.Medium
        }
        Item {
            width: parent.width
            height: status.height
            FALabel {
                id: glyph
                anchors.verticalCenter: parent.verticalCenter
                text: root.contact.statusCharString
                ink: Qt.darker(root.contact.nameColor, 1.3)
                font.pixelSize: Theme.u(9)
            }
            TextLine {
                id: status
                x: root.isContact ? glyph.width + Theme.s1 : 0
                width: parent.width - x
                text: root.contact.statusString
                color: Theme.inkSoft
                font.pixelSize: Theme.textS
            }
        }
    }
    MouseArea {
        id: laurel
        hoverEnabled: true
        objectName: "rank" + root.contact.userId
        anchors.right: menu.left
        width: visible ? Theme.touch : 0
        height: parent.height
        visible: String(root.contact.playerRankIcon) !== ""
        onClicked: root.panel.rankClicked(root.contact.userId)
        Image {
            anchors.centerIn: parent
            width: Theme.u(22)
            height: width
            source: root.contact.playerRankIcon
            fillMode: Image.PreserveAspectFit
        }
        ToolTip { text: root.contact.playerRankIconTooltip; floats: true; area: laurel }
    }
    FAButton {
        id: menu
        objectName: "menu" + root.contact.userId
        anchors.right: parent.right
        width: visible ? Theme.touch : 0
        height: parent.height
        cornerRadius: Theme.radius
        visible: root.isContact
        icon: Chars.ellipsis_h
        color: Theme.inkSoft
        onClicked: {
            const place = mapToItem(null, width / 2, height / 2)
            root.panel.menuClicked(root.contact.userId, place.x, place.y)
        }
    }
}
