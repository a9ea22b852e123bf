import QtQuick
import Mahjong.Controls

// One tab of the cashier.
Rectangle {
    id: root
    property alias label: labelDisplay.text
    property string icon
    property bool selected: false
    property color chromeColor: area.pressed ? Theme.feltLight : Theme.feltDark
    signal clicked

    implicitHeight: Ui.isRoomy ? Theme.u(56) : Theme.touch
    color: selected ? "#FFC600" : chromeColor

    Image {
        id: picture
        anchors.verticalCenter: parent.verticalCenter
        x: labelDisplay.x + (labelDisplay.width - labelDisplay.contentWidth) / 2 - width - Theme.s1
        width: root.icon ? Math.round(labelDisplay.font.pixelSize * 1.3) : 0
        height: width
        sourceSize: Qt.size(width, height) // qmllint disable type
        source: root.icon ? Ui.picture(root.icon) : ""
    }
    FittedLine {
        id: labelDisplay
        anchors { fill: parent; margins: Theme.s1; leftMargin: root.icon ? picture.width + 2 * Theme.s1 : Theme.s1 }
        color: root.selected ? Theme.accentInk : Theme.ivory
        font.pixelSize: Ui.isRoomy ? Theme.textL : Theme.textM
        font.weight: Font.Bold
    }
    MouseArea { id: area; anchors.fill: parent; onClicked: root.clicked() }
}
