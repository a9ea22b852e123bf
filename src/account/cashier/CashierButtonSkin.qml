import QtQuick
import Mahjong.Controls

// One tab of the cashier.
Rectangle {
    id: root
    property alias label: labelDisplay.text
    property bool selected: false
    property color chromeColor: area.pressed ? Theme.feltLight : Theme.feltDark
    signal clicked

    implicitHeight: Ui.isRoomy ? Theme.u(56) : Theme.touch
    color: selected ? "#FFC600" : chromeColor

    FittedLine {
        id: labelDisplay
        anchors { fill: parent; margins: Theme.s1 }
        color: root.selected ? Theme.accentInk : Theme.ivory
        font.pixelSize: Ui.isRoomy ? Theme.textL : Theme.textM
        font.weight: Font.Bold
    }
    MouseArea { id: area; anchors.fill: parent; onClicked: root.clicked() }
}
