import QtQuick
import Mahjong.Chat
import Mahjong.Controls

MPanelSkin {
    id: root
    readonly property InviteFriends dialog: host as InviteFriends
    readonly property real rowHeight: Theme.touch + Theme.s2

    implicitWidth: Theme.u(360)

    ListView {
        id: list
        objectName: "onlineFriends"
        width: parent.width
        height: Math.max(2, Math.min(count, Ui.isRoomy ? 6 : 3.5)) * root.rowHeight
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        model: root.dialog.friends // qmllint disable type
        delegate: Item {
            id: row
            required property var modelData
            width: list.width
            height: root.rowHeight
            Column {
                anchors { left: parent.left; right: button.left; rightMargin: Theme.s3; verticalCenter: parent.verticalCenter }
                TextLine { width: parent.width; text: row.modelData.name; font.weight: Font.DemiBold }
                TextLine {
                    width: parent.width
                    visible: text !== ""
                    text: row.modelData.status
                    color: Theme.inkSoft
                    font.pixelSize: Theme.textS
                }
            }
            PushButton {
                id: button
                objectName: "invite" + row.modelData.userId
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                enabled: !row.modelData.isAsked
                text: Ui.texts.value(row.modelData.isAsked ? "Chat.Invite.Asked" : "UI.Words.Invite")
                onClicked: root.dialog.act(root.dialog.INVITE, row.modelData.userId)
            }
        }
        TextLine {
            anchors.fill: parent
            visible: list.count === 0
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
            wrapMode: Text.Wrap
            text: Ui.texts.value("Chat.Invite.NobodyIsOnline")
            color: Theme.inkSoft
        }
    }
    SoftEdge { of: list; ground: Theme.panel }
}
