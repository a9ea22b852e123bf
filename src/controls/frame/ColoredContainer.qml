import QtQuick
import Mahjong.Controls

// A container tinted by one colour, rounded or as a lit box, with a look for the selected one.
Item {
    id: root
    property color color: "#ff0000"
    // The channels of the tint, once it has been changed.
    property int r: 0
    property int g: 0
    property int b: 0
    property int weight: 1
    property real cornerRadius: 6
    property color skTopColor: "#6dc64a"
    property color skBottomColor: "#e9eb46"
    property color bgHiColor: "#000000"
    property bool isSelected: false
    property bool box: false
    default property alias content: contentGroup.data

    implicitWidth: Math.max(16, contentGroup.childrenRect.width)
    implicitHeight: Math.max(16, contentGroup.childrenRect.height)
    onColorChanged: {
        r = Math.round(color.r * 255)
        g = Math.round(color.g * 255)
        b = Math.round(color.b * 255)
    }

    function shade(c) { return Qt.rgba(Math.floor(c.r * 255 * 0.3) / 255, Math.floor(c.g * 255 * 0.3) / 255, Math.floor(c.b * 255 * 0.3) / 255, 1) }

    Rectangle {
        anchors.fill: parent
        radius: root.box ? 0 : root.cornerRadius
        border.width: root.weight
        border.color: root.isSelected ? root.skBottomColor : root.color
        gradient: Gradient {
            GradientStop { position: 0; color: root.box ? root.shade(root.color) : Qt.tint(root.skTopColor, Qt.alpha(root.color, 0.5)) }
            GradientStop { position: 1; color: root.box ? Qt.darker(root.shade(root.color), 1.4) : Qt.darker(root.color, 1.8) }
        }
    }
    Rectangle {
        visible: root.isSelected
        anchors.fill: parent
        radius: root.box ? 0 : root.cornerRadius
        color: Qt.alpha(root.skBottomColor, 0.18)
    }
    Item {
        id: contentGroup
        anchors.fill: parent
    }
}
