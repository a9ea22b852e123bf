import QtQuick
import Mahjong.Controls

// Tiles side by side, or spread like a fan.
Row {
    id: root
    property var faces: []
    property real tileWidth: 0
    property real fan: 0

    spacing: tileWidth / 24
    Repeater {
        model: root.faces
        Image {
            id: tile
            required property string modelData
            required property int index
            readonly property real place: index - (root.faces.length - 1) / 2
            width: root.tileWidth
            height: width * 1.25
            asynchronous: true
            smooth: true
            mipmap: true
            antialiasing: root.fan !== 0
            rotation: place * root.fan
            transform: Translate { y: Math.abs(tile.place) * root.fan / 60 * root.tileWidth }
            source: Ui.largePicture("TileBackground")
            Image {
                anchors.fill: parent
                anchors.margins: parent.width * 0.08
                anchors.bottomMargin: parent.height * 0.1
                asynchronous: true
                mipmap: true
                fillMode: Image.PreserveAspectFit
                source: Ui.largePicture(tile.modelData)
            }
        }
    }
}
