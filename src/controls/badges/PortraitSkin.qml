import QtQuick

Image {
    required property QtObject host
    source: host.picture
    fillMode: Image.PreserveAspectCrop
    mipmap: true
    asynchronous: true
}
