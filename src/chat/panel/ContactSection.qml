import QtQuick
import Mahjong.Chat
import Mahjong.Controls

// A group's header and, while it is the group shown, its contacts.
Column {
    id: root
    required property FriendsAndChatUI panel
    required property string group
    property real listHeight
    property string emptyText
    property alias header: header
    property alias model: list.model
    readonly property bool isShown: panel.selectedGroup === group
    signal held(int userId)
    signal letGo

    GroupSeparator {
        id: header
        objectName: root.group + "Header"
        width: root.width
        statusCharIcon: root.isShown ? Chars.angle_up : Chars.angle_down
        // Its count of unread messages may be that of a contact far down the list.
        onClicked: {
            root.panel.selectedGroup = root.group
            const unread = root.panel.firstUnread()
            if (unread >= 0)
                list.positionViewAtIndex(unread, ListView.Center)
        }
        onSettingsClicked: root.panel.act(root.panel.SHOW_NOTIFICATION_SETTINGS)
    }
    Item {
        width: root.width
        height: root.listHeight
        visible: root.isShown

        ListView {
            id: list
            objectName: root.group + "List"
            anchors.fill: parent
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            // qmllint disable unqualified
            delegate: FACRenderer {
                id: row
                objectName: "contact" + contact.userId
                width: list.width
                panel: root.panel
                onClicked: root.panel.contactClicked(contact.userId)
                onHeld: root.held(contact.userId)
                onLetGo: root.letGo()
                // Later: the list may be in the middle of making this very row, and Qt crashes when it is moved then.
                onSelectedChanged: if (selected) Qt.callLater(list.bringIntoView, index) // qmllint disable type
                required property int index
            }
            // qmllint enable unqualified

            function bringIntoView(index) { positionViewAtIndex(index, ListView.Contain) }
        }
        SoftEdge { of: list; ground: Theme.panel }
        ScrollMark { of: list }
        TextLine {
            anchors.fill: parent
            anchors.margins: Theme.s2
            visible: list.count === 0
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
            wrapMode: Text.Wrap
            text: root.emptyText
            color: Theme.inkSoft
            font.pixelSize: Theme.textS
        }
    }
}
