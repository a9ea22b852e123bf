import QtQuick
import Mahjong.Controls

// The back of a tile, cut out of the skin of a whole one.
Image {
    property string skin
    mipmap: true
    source: skin ? Ui.largePicture(skin) : ""
    sourceClipRect: Qt.rect(216, 0, 216, 264)
}
