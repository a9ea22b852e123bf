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

    width: row.width + Theme.s2
    height: row.height + Theme.s3
    radius: Theme.radius * 0.75
    color: area.pressed ? Theme.accentDark : isLit ? Theme.feltLight : Theme.felt
    border.width: isLit ? Theme.u(2) : 0
    border.color: Theme.accent

    Row {
        id: row
        anchors.centerIn: parent
        Repeater {
            model: root.tiles
            TileImage {
                id: tile
                required property int modelData
                chooser: root.chooser
                tileId: modelData
                Rectangle {
                    x: Theme.u(3)
                    y: tile.height + Theme.u(1)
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
