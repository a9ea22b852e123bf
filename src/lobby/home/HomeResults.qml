import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// The games of some days as one bar: won, drawn, lost.
Item {
    id: root
    property string caption
    property var counts: [0, 0, 0]
    property real textSize
    readonly property int games: counts[0] + counts[1] + counts[2]

    TextLine {
        id: label
        width: parent.width * 0.36
        anchors.verticalCenter: parent.verticalCenter
        text: root.caption
        color: Theme.inkSoft
        font.pixelSize: root.textSize
    }
    TextLine {
        x: label.width
        anchors.verticalCenter: parent.verticalCenter
        visible: root.games === 0
        text: Ui.texts.value("Lobby.Home.NoGames")
        color: Theme.inkSoft
        font.pixelSize: root.textSize
        font.italic: true
    }
    Row {
        id: bar
        readonly property int parts: root.counts.filter(count => count > 0).length
        // Each part has room for its number, however few games it stands for.
        readonly property real least: height * 1.1
        x: label.width
        width: parent.width - x
        height: parent.height
        visible: root.games > 0
        spacing: Theme.u(1)
        Repeater {
            model: [Theme.good, Theme.inkSoft, Theme.danger]
            Rectangle {
                id: part
                required property color modelData
                required property int index
                readonly property int count: root.counts[index]
                width: bar.least + (bar.width - bar.parts * bar.least - (bar.parts - 1) * bar.spacing) * count / Math.max(1, root.games)
                height: bar.height
                radius: Theme.u(4)
                visible: count > 0
                color: modelData
                TextLine {
                    anchors.centerIn: parent
                    text: part.count
                    color: Theme.ivory
                    font.pixelSize: root.textSize
                    font.weight: Font.DemiBold
                }
            }
        }
    }
}
