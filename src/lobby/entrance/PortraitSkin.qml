import QtQuick
import Mahjong.Lobby

Image {
    required property Portrait host
    source: host.picture
    fillMode: Image.PreserveAspectCrop
    mipmap: true
    asynchronous: true
}
