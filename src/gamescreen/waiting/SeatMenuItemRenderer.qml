import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// One entry of the owner's menu.
Rectangle {
    id: root
    property alias text: label.text
    signal clicked

    height: Theme.touch
    radius: Theme.radius
    color: area.pressed ? Theme.panelShade : "transparent"
    TextLine {
        id: label
        anchors { fill: parent; leftMargin: Theme.s3; rightMargin: Theme.s3 }
        verticalAlignment: Text.AlignVCenter
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: Theme.textS
    }
    MouseArea {
        id: area
        anchors.fill: parent
        onClicked: root.clicked()
    }
}
