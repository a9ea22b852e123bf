import QtQuick
import Mahjong.Controls

// One segment: its label, a light behind it while it is selected or touched, and a line at one edge.
MouseArea {
    id: root
    required property GSButtonBarButton host
    readonly property bool selected: host ? host.selected : false
    readonly property string separatorSide: host ? host.separatorSide : ""
    readonly property var separatorColors: host ? host.separatorColors : undefined
    readonly property bool bgHi: enabled && (containsMouse || containsPress)
    readonly property real cornerRad: Theme.radius - Theme.u(2)

    function stopColor(stop, own) { return !separatorColors ? own : separatorColors[stop] || "black" }

    implicitWidth: Math.max(Theme.touch, labelDisplay.width + 2 * Theme.s4)
    implicitHeight: Theme.touch
    enabled: host ? host.enabled : false
    opacity: host && host.enabled ? 1 : 0.5
    hoverEnabled: true
    cursorShape: Qt.PointingHandCursor

    Rectangle {
        objectName: "sep"
        visible: root.separatorSide === "left" || root.separatorSide === "right"
        x: root.separatorSide === "right" ? root.width - width : 0
        width: Math.max(1, Theme.u(1))
        height: root.height
        gradient: Gradient {
            GradientStop { position: 0; color: root.stopColor(0, Theme.feltDark) }
            GradientStop { position: 0.5; color: root.stopColor(1, Theme.ivorySoft) }
            GradientStop { position: 1; color: root.stopColor(2, Theme.feltDark) }
        }
    }
    Rectangle {
        objectName: "fill"
        visible: root.bgHi || root.selected
        anchors.fill: parent
        anchors.margins: Theme.u(3)
        radius: root.cornerRad
        color: root.bgHi ? Qt.rgba(1, 1, 1, 0.16) : Theme.feltLight
    }
    GLabel {
        id: labelDisplay
        anchors.centerIn: parent
        text: root.host ? root.host.label : ""
        topColor: root.selected ? "#ffe9bf" : Theme.ivory
        bottomColor: root.selected ? Theme.accent : "#9fb3a8"
    }
}
