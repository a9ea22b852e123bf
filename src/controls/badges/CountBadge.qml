import QtQuick
import Mahjong.Controls

// How many messages wait; nothing for none.
Rectangle {
    property int count: 0

    visible: count > 0
    width: Math.max(height, number.width + Theme.s2)
    height: Theme.u(20)
    radius: height / 2
    color: Theme.danger
    TextLine {
        id: number
        anchors.centerIn: parent
        text: parent.count > 99 ? "99+" : parent.count
        color: Theme.ivory
        font.pixelSize: Theme.textS
        font.weight: Font.Bold
    }
}
