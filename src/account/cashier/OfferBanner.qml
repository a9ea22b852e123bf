import QtQuick
import Mahjong.Controls
import Mahjong.Account

// One line about an offer, across the page.
Rectangle {
    property alias text: line.text
    property alias textFormat: line.textFormat

    objectName: "offerBanner"
    width: parent.width
    height: Ui.isRoomy ? Theme.touch : Theme.u(22)
    radius: Ui.isRoomy ? Theme.radius : Theme.s1
    color: "#fffcf4"

    FittedLine {
        id: line
        anchors { fill: parent; leftMargin: Theme.s2; rightMargin: Theme.s2 }
        color: Theme.ink
        font.pixelSize: Ui.isRoomy ? Theme.textL : Theme.u(13)
        font.weight: Font.Bold
    }
}
