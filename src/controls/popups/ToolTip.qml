import QtQuick
import Mahjong.Controls

// Explains what it lies on while a finger rests there, or a mouse. Taps go through it.
Item {
    id: root
    property string text

    anchors.fill: parent
    HoverHandler { id: hover }
    TapHandler {
        id: finger
        readonly property bool rests: pressed && timeHeld > 0.4
    }
    Loader {
        active: root.text !== "" && (finger.rests || hover.hovered)
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: parent.top
        anchors.bottomMargin: Theme.s1
        sourceComponent: Rectangle {
            width: label.implicitWidth + 2 * Theme.s2
            height: label.implicitHeight + 2 * Theme.s1
            radius: Theme.u(4)
            color: Theme.feltDark
            border.color: Theme.accentDark
            TextLine {
                id: label
                anchors.centerIn: parent
                text: root.text
                color: Theme.ivory
                font.pixelSize: Theme.textS
            }
        }
    }
}
