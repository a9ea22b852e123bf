import QtQuick
import Mahjong.Controls

// The header of a group of contacts.
Rectangle {
    id: root
    property string label
    property string charIcon: Chars.bug
    property string statusCharIcon: Chars.bug
    property int unreadCount: 0
    property bool showSettingsIcon: false
    signal clicked
    signal settingsClicked

    implicitHeight: Theme.touch
    radius: Theme.radius
    color: area.pressed ? Theme.panelLine : Theme.panelShade

    MouseArea {
        id: area
        anchors.fill: parent
        onClicked: root.clicked()
    }
    FALabel {
        id: glyph
        x: Theme.s2
        width: Theme.u(32)
        height: parent.height
        text: root.charIcon
        ink: Theme.accentText
        font.pixelSize: Theme.textM
    }
    TextLine {
        anchors.left: glyph.right
        anchors.leftMargin: Theme.s2
        anchors.right: marks.left
        anchors.verticalCenter: parent.verticalCenter
        text: root.label
        font.weight: Font.DemiBold
    }
    Row {
        id: marks
        anchors.right: parent.right
        CountBadge {
            objectName: root.objectName + "Unread"
            anchors.verticalCenter: parent.verticalCenter
            count: root.unreadCount
        }
        FAButton {
            objectName: "btnNotificationSettings"
            visible: root.showSettingsIcon
            width: Theme.touch
            height: root.height
            cornerRadius: Theme.radius
            icon: Chars.cog
            iconSize: Theme.textM
            color: Theme.inkSoft
            onClicked: {
                root.settingsClicked()
                root.clicked()
            }
        }
        FALabel {
            width: Theme.u(32)
            height: root.height
            text: root.statusCharIcon
            ink: Theme.inkSoft
        }
    }
}
