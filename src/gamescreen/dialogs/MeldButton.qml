import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A set of tiles on a strip of felt, to be tapped as one.
Rectangle {
    id: root
    required property TileChooser chooser
    property var tiles: []
    // The tile that is claimed has a line under it.
    property int offered: 0
    property bool hasCaret: false
    readonly property bool isLit: hasCaret || area.containsMouse
    signal clicked

    width: row.width + Theme.u(6)
    height: row.height + Theme.s2
    radius: Theme.radius * 0.75
    color: area.pressed ? Theme.accentDark : isLit ? Theme.feltLight : Theme.felt
    border.width: isLit ? Theme.u(2) : 0
    border.color: Theme.accent

    Row {
        id: row
        anchors.horizontalCenter: parent.horizontalCenter
        y: Theme.u(3)
        spacing: Theme.u(1)
        Repeater {
            model: root.tiles
            TileImage {
                id: tile
                required property int modelData
                chooser: root.chooser
                tileId: modelData
                Rectangle {
                    x: Theme.u(3)
                    y: tile.height
                    width: tile.width - 2 * x
                    height: Theme.u(3)
                    radius: height / 2
                    visible: tile.tileId === root.offered
                    color: Theme.accent
                }
            }
        }
    }
    MouseArea {
        id: area
        anchors.fill: parent
        hoverEnabled: true
        onClicked: root.clicked()
    }
}
