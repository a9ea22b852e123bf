import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A button in a corner of the screen.
MouseArea {
    id: root
    property string position: "BottomLeft"
    property string icon
    readonly property real side: Math.floor(42 * Math.min(Hud.unit, Ui.isTablet ? Infinity : Ui.applicationDPI / 160))
    readonly property real shift: Math.floor(side * 4 / 42)

    implicitWidth: Math.max(side, Hud.touch)
    implicitHeight: implicitWidth
    opacity: enabled ? 1 : 0.5
    cursorShape: Qt.PointingHandCursor

    // On a long phone it begins beside the rounded corner of the glass, and reaches to its edge.
    Rectangle {
        x: root.position.endsWith("Left") ? -width : root.width
        y: tab.y
        width: Ui.sideInset
        height: tab.height
        color: tab.color
    }
    CornerTab {
        id: tab
        x: root.position.endsWith("Left") ? 0 : root.width - width
        y: root.position.startsWith("Top") ? 0 : root.height - height
        width: root.side
        height: width
        position: root.position
        color: root.containsPress ? Hud.glassPressed : Hud.glass
    }
    Image {
        anchors.centerIn: parent
        anchors.horizontalCenterOffset: root.position.endsWith("Left") ? -root.shift * 1.5 : root.shift * 1.5
        anchors.verticalCenterOffset: root.position.startsWith("Top") ? -root.shift * 1.5 : root.shift * 1.5
        width: root.side * 0.52
        height: width
        source: root.icon ? Ui.picture("assets.dpi640." + root.icon) : ""
        mipmap: true
    }
}
