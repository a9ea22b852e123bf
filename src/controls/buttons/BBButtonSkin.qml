import QtQuick
import Mahjong.Controls

// One tab of a tab bar.
Item {
    id: root
    property alias label: labelDisplay.text
    property bool selected: false
    property color chromeColor: Theme.panelShade
    readonly property bool down: area.pressed && area.containsMouse
    readonly property int scaleUp: Ui.applicationDPI === 320 ? 2 : 1
    signal clicked

    implicitWidth: Ui.sspx(96)
    implicitHeight: Math.max(48 * scaleUp, Theme.touch)
    opacity: enabled || selected ? 1 : 0.5

    Rectangle {
        anchors.fill: parent
        color: root.down ? "#fceaa0" : root.selected && root.enabled && !area.containsMouse ? "#ffffff" : root.chromeColor
        border.width: Math.max(1, Theme.u(0.75))
        border.color: Theme.panelLine
    }
    TextLine {
        id: labelDisplay
        anchors.fill: parent
        anchors.margins: Theme.s1
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        font.weight: root.selected ? Font.Bold : Font.Normal
    }
    MouseArea {
        id: area
        anchors.fill: parent
        hoverEnabled: true
        onClicked: root.clicked()
    }
}
