import QtQuick
import Mahjong.Controls

// A button with a glyph and a text beside it, either of which may be missing.
Item {
    id: root
    property string icon
    property string label
    property color color: Theme.ink
    property color chromeColor: Theme.ink
    property real baseAlpha: 0
    property alias cornerRadius: fill.radius
    property alias iconSize: iconLabelDisplay.font.pixelSize
    // 0 leaves the spacing as it was.
    property int paddings: 4
    property int keptPaddings: 4
    onPaddingsChanged: if (paddings !== 0) keptPaddings = paddings
    readonly property string skinState: !enabled ? "disabled" : area.pressed && area.containsMouse ? "down"
                                                              : area.containsMouse ? "over" : "up"
    signal clicked

    implicitWidth: Math.max(21, row.width + 2 * keptPaddings)
    implicitHeight: Math.max(21, row.height + 2 * keptPaddings)
    opacity: enabled ? 1 : 0.6

    Rectangle {
        id: fill
        anchors.fill: parent
        radius: 2
        color: Qt.alpha(root.chromeColor, root.skinState === "over" ? 0.1 : root.skinState === "down" ? 0.2
                                                                                                      : root.baseAlpha)
    }
    Row {
        id: row
        anchors.centerIn: parent
        spacing: iconLabelDisplay.visible && labelDisplay.visible ? Theme.s2 : 0
        FALabel {
            id: iconLabelDisplay
            anchors.verticalCenter: parent.verticalCenter
            visible: text !== ""
            text: root.icon
            ink: root.color
        }
        TextLine {
            id: labelDisplay
            anchors.verticalCenter: parent.verticalCenter
            visible: text !== ""
            text: root.label
            color: root.color
        }
    }
    MouseArea {
        id: area
        anchors.fill: parent
        hoverEnabled: true
        cursorShape: Qt.PointingHandCursor
        onClicked: root.clicked()
    }
}
