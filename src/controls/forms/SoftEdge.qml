import QtQuick
import Mahjong.Controls

// Lets a list fade where it goes on beyond its edge, so that no line of text is cut through. It stands in the
// list's parent, on the ground that lies behind the list.
Item {
    id: root
    required property Flickable of
    property color ground: Theme.feltDark
    property real radius: 0
    property real reach: Theme.u(28)

    component Edge: Rectangle {
        id: edge
        property bool isUpper
        readonly property color clear: Qt.alpha(root.ground, 0)
        // The feet of a line of text would look like dirt.
        readonly property real covered: Math.min(0.4, Theme.u(6) / Math.max(1, height))
        anchors { left: parent.left; right: parent.right }
        height: Math.min(root.reach, root.height / 4)
        opacity: (edge.isUpper ? root.of.atYBeginning : root.of.atYEnd) ? 0 : 1
        visible: opacity > 0
        radius: root.radius
        Behavior on opacity { NumberAnimation { duration: 120 } }
        gradient: Gradient {
            GradientStop { position: edge.isUpper ? edge.covered : 0; color: edge.isUpper ? root.ground : edge.clear }
            GradientStop { position: edge.isUpper ? 1 : 1 - edge.covered; color: edge.isUpper ? edge.clear : root.ground }
        }
    }

    x: of.x
    y: of.y
    width: of.width
    height: of.height
    visible: of.visible
    Edge { anchors.top: parent.top; isUpper: true }
    Edge { anchors.bottom: parent.bottom }
}
