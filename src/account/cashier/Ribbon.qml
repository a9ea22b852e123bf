import QtQuick
import Mahjong.Controls

// What an offer adds or takes off, in a few signs.
Rectangle {
    property alias text: label.text

    width: label.width + height * 0.6
    height: label.height + Theme.u(2)
    radius: height / 2
    color: "#FFC600"

    TextLine {
        id: label
        anchors.centerIn: parent
        color: Theme.accentInk
        font.pixelSize: Ui.isRoomy ? Theme.textM : Theme.u(10)
        font.weight: Font.Bold
    }
}
