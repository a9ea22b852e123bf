import QtQuick
import Mahjong.Controls

Image {
    required property Portrait host
    source: host.picture
    fillMode: Image.PreserveAspectCrop
    mipmap: true
    asynchronous: true
}
