import QtQuick
import Mahjong.Controls

// A small word or sign that lights up under the pointer.
MouseArea {
    id: root
    property alias label: labelDisplay.text

    implicitWidth: Math.max(21, labelDisplay.implicitWidth + 2 * Theme.s2)
    implicitHeight: Math.max(21, labelDisplay.implicitHeight + 2 * Theme.s1)
    opacity: enabled ? 1 : 0.5
    hoverEnabled: true

    Rectangle {
        objectName: "fill"
        visible: root.containsMouse
        anchors.fill: parent
        radius: Theme.s1
        color: Qt.alpha(Theme.accent, root.containsPress ? 0.85 : 0.4)
    }
    TextLine {
        id: labelDisplay
        anchors.centerIn: parent
    }
}
