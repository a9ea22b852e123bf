import QtQuick
import Mahjong.Controls

// A short list of glyphs with their labels, one under the other.
Item {
    id: root
    required property FloatingMenu host
    property bool isStaggered: false
    property bool labelsAreTips: true
    property color rowColor: "transparent"
    property real rim: 0
    implicitWidth: list.width + 2 * Theme.s1
    implicitHeight: list.height + 2 * Theme.s1

    FMOutside { menu: root.host }
    PanelFrame { anchors.fill: parent }
    MouseArea { anchors.fill: parent }
    Column {
        id: list
        readonly property real widest: {
            let width = Theme.u(120)
            for (let i = 0; i < rows.count; ++i)
                width = Math.max(width, rows.itemAt(i) ? rows.itemAt(i).implicitWidth : 0)
            return Math.min(width, Theme.u(320))
        }
        x: Theme.s1
        y: Theme.s1
        width: widest
        Repeater {
            id: rows
            model: root.host ? root.host.dataProvider : []
            Rectangle {
                id: row
                required property var modelData
                required property int index
                objectName: "menuItem" + index
                implicitWidth: label.x + label.implicitWidth + Theme.s4
                width: list.width
                height: Theme.touch
                radius: Theme.radius - Theme.u(2)
                color: rowArea.pressed ? Theme.panelShade : root.rowColor
                border.width: root.rim
                border.color: Theme.panel
                // From 0 to 1 while the row comes in.
                property real arrival: root.isStaggered ? 0 : 1
                opacity: arrival
                transform: Translate { y: -10 * row.index * (1 - row.arrival) }
                SequentialAnimation on arrival {
                    running: root.isStaggered
                    PauseAnimation { duration: 50 * Math.max(0, row.index) }
                    NumberAnimation { to: 1; duration: 800; easing.type: Easing.OutQuint }
                }
                FALabel {
                    x: Theme.s2
                    width: Theme.u(28)
                    anchors.verticalCenter: parent.verticalCenter
                    text: row.modelData.iconChar
                    ink: Theme.accentDark
                }
                TextLine {
                    id: label
                    x: Theme.u(44)
                    width: row.width - x - Theme.s2
                    anchors.verticalCenter: parent.verticalCenter
                    text: row.modelData.label
                }
                MouseArea {
                    id: rowArea
                    hoverEnabled: true
                    anchors.fill: parent
                    onClicked: root.host.choose(row.index)
                }
                ToolTip {
                    area: rowArea
                    text: root.labelsAreTips ? row.modelData.label : row.modelData.tooltip
                }
            }
        }
    }
}
