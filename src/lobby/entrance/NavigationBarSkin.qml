import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// The screens of the lobby side by side, on a strip of dark felt.
Item {
    id: root
    required property NavigationBar host
    readonly property bool shown: host.isShown

    implicitHeight: shown ? Theme.touch : 0
    visible: shown

    Rectangle {
        anchors.fill: parent
        color: Theme.feltDark
        Rectangle {
            anchors.bottom: parent.bottom
            width: parent.width
            height: Math.max(1, Theme.u(1))
            color: Theme.accentDark
        }
    }
    Row {
        id: row
        readonly property real share: Math.min(parent.width / root.host.menu.length, Theme.u(180))
        anchors.horizontalCenter: parent.horizontalCenter
        height: parent.height
        Repeater {
            model: root.host.menu
            Rectangle {
                id: entry
                required property var modelData
                required property int index
                readonly property bool isCurrent: modelData.data === root.host.current
                objectName: "navigation" + index
                width: row.share
                height: row.height
                color: area.pressed && area.containsMouse ? Theme.feltLight : "transparent"
                TextLine {
                    anchors.fill: parent
                    anchors.margins: Theme.s1
                    horizontalAlignment: Text.AlignHCenter
                    verticalAlignment: Text.AlignVCenter
                    text: Ui.texts.value(entry.modelData.label)
                    color: entry.isCurrent ? Theme.accent : Theme.ivory
                    font.pixelSize: Theme.u(13)
                    font.weight: Font.DemiBold
                }
                Rectangle {
                    anchors.bottom: parent.bottom
                    width: parent.width
                    height: Theme.u(3)
                    color: Theme.accent
                    visible: entry.isCurrent
                }
                MouseArea {
                    id: area
                    anchors.fill: parent
                    onClicked: root.host.pass_click(entry.modelData)
                }
            }
        }
    }
}
