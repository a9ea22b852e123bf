import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// One tile in the style of its dialog; an id of 0 keeps the place free.
Item {
    id: root
    required property TileChooser chooser
    property int tileId: 0
    // On a tablet the tiles of the hand are twice as large.
    property real scaleTile: (Ui.isRoomy ? 0.9 : 0.6) * Theme.dp

    width: 51 * scaleTile
    height: 63 * scaleTile

    Image {
        anchors.fill: parent
        visible: root.tileId > 0
        mipmap: true
        source: Ui.picture("TileBackground")
        TileBack {
            anchors.fill: parent
            anchors.margins: parent.width * 0.06
            anchors.bottomMargin: parent.height * 0.09
            skin: root.chooser.isClosed(root.tileId) ? root.chooser.tileBack() : ""
        }
        Image {
            objectName: "tileFace"
            visible: !root.chooser.isClosed(root.tileId)
            anchors.fill: parent
            anchors.margins: parent.width * 0.06
            anchors.bottomMargin: parent.height * 0.09
            mipmap: true
            fillMode: Image.PreserveAspectFit
            source: root.chooser.tileFace(root.tileId, root.chooser.tileStyle)
        }
    }
}
