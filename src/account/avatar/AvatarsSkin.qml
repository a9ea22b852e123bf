import QtQuick
import Mahjong.Controls
import Mahjong.Account

// The way back and the two tabs above, the six pictures below as large as the screen lets them be.
Item {
    id: root
    required property Avatars host
    property int chosen: -1

    component Picture: Image {
        anchors { fill: parent; margins: Theme.u(3) }
        fillMode: Image.PreserveAspectFit
        mipmap: true
        asynchronous: true
    }

    Item {
        id: bar
        width: parent.width
        height: Theme.touch + Theme.s2
        BackButton {
            id: back
            anchors.verticalCenter: parent.verticalCenter
            onClicked: root.host.act(root.host.BACK)
        }
        TextLine {
            anchors { left: back.right; right: tabs.left; rightMargin: Theme.s2; verticalCenter: parent.verticalCenter }
            text: Ui.texts.value("Lobby.InfoTabs.MyAcc.GenderChoose")
            color: Theme.ivory
            font.pixelSize: Theme.textL
            font.weight: Font.Bold
        }
        Row {
            id: tabs
            anchors { right: parent.right; rightMargin: Theme.s2; verticalCenter: parent.verticalCenter }
            spacing: Theme.s1
            Repeater {
                model: [{ gender: 10, state: "male" }, { gender: 20, state: "female" }]
                PushButton {
                    required property var modelData
                    objectName: "tab_" + modelData.state
                    primary: root.host.state === modelData.state
                    text: Ui.texts.value("Enum.Gender." + modelData.gender)
                    onClicked: root.host.selectTab(modelData.gender)
                }
            }
        }
    }
    Grid {
        id: grid
        readonly property real room: root.height - bar.height
        readonly property real side: Math.min(Theme.u(200), (room - 3 * spacing) / 2, (root.width - 4 * spacing) / 3)
        anchors.horizontalCenter: parent.horizontalCenter
        y: bar.height + (room - height) / 2
        columns: 3
        spacing: Ui.isRoomy ? Theme.s6 : Theme.s2
        Repeater {
            model: root.host.pictures
            Rectangle {
                id: cell
                required property string modelData
                required property int index
                readonly property bool isSaving: root.host.showSaving && root.chosen === index
                objectName: "avatar" + index
                width: grid.side
                height: grid.side
                radius: Theme.s1
                color: area.pressed || isSaving ? Theme.accent : Theme.panel
                opacity: root.host.showSaving && !isSaving ? 0.4 : 1
                Picture { source: cell.modelData; visible: served.status !== Image.Ready }
                Picture { id: served; source: root.host.served[cell.modelData] || "" }
                Rectangle { anchors.fill: parent; visible: cell.isSaving; radius: cell.radius; color: Theme.scrim }
                BusyMark { objectName: "saving"; anchors.centerIn: parent; running: cell.isSaving; ink: Theme.ivory }
                MouseArea {
                    id: area
                    anchors.fill: parent
                    onClicked: {
                        root.chosen = cell.index
                        root.host.choose(cell.index)
                    }
                }
            }
        }
    }
}
