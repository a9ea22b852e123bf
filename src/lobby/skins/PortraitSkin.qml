import QtQuick
import Mahjong.Native

Image {
    required property QtObject host
    source: Ui.picture(host.picture)
    fillMode: Image.PreserveAspectCrop
    mipmap: true
    asynchronous: true
}
