import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// One list of the community under its heading, with the choice of its type.
Item {
    id: root
    property alias heading: heading.text
    property alias entries: chooser.entries
    // That of the current entry.
    property string label
    required property Item overlay
    // Each a {place, name, guildId, value, isMarked}.
    property var rows: []
    // It is brought into sight.
    property int soughtRow: -1
    property alias listState: status.listState
    signal chosen(var entry)
    signal retry

    TextLine {
        id: heading
        x: Theme.s1
        width: (chooser.visible ? chooser.x : parent.width) - x - Theme.s1
        height: Theme.touch
        verticalAlignment: Text.AlignVCenter
        color: Theme.ivory
        font.weight: Font.Bold
    }
    Chooser {
        id: chooser
        objectName: root.objectName + "Type"
        anchors.right: parent.right
        maximumWidth: Math.max(root.width * 0.6, root.width - heading.implicitWidth - Theme.s3)
        visible: entries.length > 1 || (entries.length > 0 && root.label === "")
        currentIndex: Array.from(entries).findIndex(entry => entry.label === root.label)
        overlay: root.overlay
        onChosen: entry => root.chosen(entry)
    }
    Rectangle {
        anchors.fill: parent
        anchors.topMargin: Theme.touch + Theme.s1
        radius: Theme.radius
        color: root.listState === "full" ? Theme.panel : Theme.feltDark

        ListView {
            id: list
            anchors.fill: parent
            anchors.margins: Theme.s1
            visible: root.listState === "full"
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            model: root.rows
            onCountChanged: if (root.soughtRow >= 0) positionViewAtIndex(root.soughtRow, ListView.Center)
            delegate: Rectangle {
                id: row
                required property var modelData
                required property int index
                objectName: root.objectName + "Row" + index
                width: list.width
                height: Theme.u(Ui.isRoomy ? 38 : 30)
                radius: Theme.s1
                color: modelData.isMarked ? Theme.accent : index % 2 ? Theme.panelShade : "transparent"

                TextLine {
                    id: place
                    anchors.verticalCenter: parent.verticalCenter
                    width: Theme.s8
                    horizontalAlignment: Text.AlignRight
                    text: row.modelData.place
                    font.weight: row.modelData.place <= 3 ? Font.Bold : Font.Normal
                }
                GuildIcon { id: guild; logoId: row.modelData.guildId }
                Image {
                    id: icon
                    anchors.verticalCenter: parent.verticalCenter
                    x: place.width + Theme.s2
                    width: Theme.s4
                    height: width
                    source: guild.source
                }
                TextLine {
                    anchors.verticalCenter: parent.verticalCenter
                    x: icon.x + icon.width + Theme.s2
                    width: value.x - x - Theme.s2
                    text: row.modelData.name
                    font.weight: Font.DemiBold
                }
                TextLine {
                    id: value
                    anchors.verticalCenter: parent.verticalCenter
                    anchors.right: parent.right
                    anchors.rightMargin: Theme.s2
                    text: row.modelData.value
                }
            }
        }
        SoftEdge { of: list; ground: Theme.panel }
        ListStatus {
            id: status
            onRetry: root.retry()
        }
    }
}
