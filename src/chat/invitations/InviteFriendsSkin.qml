import QtQuick
import Mahjong.Chat
import Mahjong.Controls

MPanelSkin {
    id: root
    readonly property InviteFriends dialog: host as InviteFriends
    readonly property real rowHeight: Theme.touch + Theme.s2
    readonly property var captions: [Ui.texts.value("UI.Words.Invite"), Ui.texts.value("Chat.Invite.Asked")]
    // The invited one's is as wide as the others.
    readonly property real buttonWidth: Math.max(Theme.u(96), ...captions.map(text => letters.advanceWidth(text) + 2 * Theme.s4))

    implicitWidth: Theme.u(360)

    FontMetrics { id: letters; font { family: Theme.family; pixelSize: Theme.textM; weight: Font.DemiBold } }
    ListView {
        id: list
        objectName: "onlineFriends"
        width: parent.width
        // It doesn't grow: the panel would move under the finger as a friend comes.
        height: (Ui.isRoomy ? 6 : 3.5) * root.rowHeight
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        model: root.dialog.rows
        delegate: Item {
            id: friend
            required property var row
            readonly property RowView host: RowView { subject: String(friend.row.userId) }
            width: list.width
            height: root.rowHeight
            Column {
                anchors { left: parent.left; right: button.left; rightMargin: Theme.s3; verticalCenter: parent.verticalCenter }
                TextLine {
                    width: parent.width
                    visible: text !== ""
                    text: friend.row.answer
                    wrapMode: Text.Wrap
                    maximumLineCount: 2
                }
                TextLine {
                    width: parent.width
                    visible: friend.row.answer === ""
                    text: friend.row.name
                    font.weight: Font.DemiBold
                }
                TextLine {
                    width: parent.width
                    visible: text !== "" && friend.row.answer === ""
                    text: friend.row.status
                    color: Theme.inkSoft
                    font.pixelSize: Theme.textS
                }
            }
            PushButton {
                id: button
                objectName: "invite" + friend.row.userId
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                width: root.buttonWidth
                visible: !friend.row.isHere
                enabled: !friend.row.isAsked
                text: root.captions[friend.row.isAsked ? 1 : 0]
                onClicked: root.dialog.act(root.dialog.INVITE, friend.row.userId)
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
