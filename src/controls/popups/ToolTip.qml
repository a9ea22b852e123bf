import QtQuick
import Mahjong.Controls

// Explains what it lies on while a finger rests there, or a mouse. Taps go through it.
Item {
    id: root
    property string text
    // Stands over the whole window, for a place that cuts off what reaches beyond it.
    property bool floats: false
    // On a button it goes by the button's own area, and leaves the touches to that.
    property MouseArea area: null

    anchors.fill: parent
    HoverHandler { id: hover; enabled: !root.area }
    TapHandler {
        id: finger
        enabled: !root.area
        // Not by timeHeld, which moves on only while frames are drawn.
        property bool rests: false
        longPressThreshold: 0.4
        onLongPressed: rests = true
        onPressedChanged: rests = false
    }
    Loader {
        active: root.text !== "" && (root.area ? root.area.containsMouse : finger.rests || hover.hovered)
        readonly property bool isAfloat: root.floats && active
        readonly property point foot: isAfloat ? root.mapToItem(null, root.width / 2, 0) : Qt.point(root.width / 2, 0)
        parent: isAfloat ? root.Window.contentItem : root
        x: isAfloat ? Math.max(0, Math.min(foot.x - width / 2, root.Window.width - width)) : foot.x - width / 2
        y: Math.max(isAfloat ? 0 : -Infinity, foot.y - height - Theme.s1)
        sourceComponent: Rectangle {
            width: label.implicitWidth + 2 * Theme.s2
            height: label.implicitHeight + 2 * Theme.s1
            radius: Theme.u(4)
            color: Theme.feltDark
            border.color: Theme.accentDark
            TextLine {
                id: label
                objectName: "toolTipText"
                anchors.centerIn: parent
                text: root.text
                color: Theme.ivory
                font.pixelSize: Theme.textS
            }
        }
    }
}
