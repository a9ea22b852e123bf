import QtQuick
import Mahjong.Controls

// A data grid, plainly: headers over rows that scroll, all columns of one width, the texts centred.
Item {
    id: root
    required property DataGrid host
    property Component headerRenderer: DGGradientHeaderRenderer {}
    property bool showsHeaders: true
    property real padding: 0
    property real rowHeight: Theme.touch
    property real textSize: Theme.textM
    property color ink: Theme.ink
    property color lineColor: "transparent"
    // Of the rows of a grid without alternating colours.
    property color plainRowColor: "transparent"
    readonly property var columns: host.columns
    readonly property real columnWidth: list.width / Math.max(1, columns.length)
    readonly property size naturalSize: Qt.size(columns.length * Theme.u(96) + 2 * padding,
                                                list.y + list.count * rowHeight + padding)

    function rowColor(row) {
        const colors = host.alternatingRowColors
        return colors.length > 0 ? colors[row % colors.length] : plainRowColor // qmllint disable type
    }

    implicitWidth: naturalSize.width
    implicitHeight: naturalSize.height

    Row {
        id: headers
        x: root.padding
        y: root.padding
        Repeater {
            model: root.showsHeaders ? root.columns : []
            Loader {
                id: header
                required property int index
                objectName: "header" + index
                width: root.columnWidth
                sourceComponent: root.headerRenderer
                Binding { target: header.item; property: "dataGrid"; value: root.host }
                Binding { target: header.item; property: "columnIndex"; value: header.index }
            }
        }
    }
    ListView {
        id: list
        x: root.padding
        y: headers.y + headers.height
        width: root.width - 2 * root.padding
        height: root.height - y - root.padding
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        model: root.host.rows
        delegate: Rectangle {
            id: row
            required property var modelData
            required property int index
            objectName: "row" + index
            width: list.width
            height: root.rowHeight
            color: root.rowColor(index)

            Rectangle {
                anchors.fill: parent
                visible: row.index === root.host.selectedIndex || area.containsPress
                color: Qt.alpha(Theme.accent, 0.35)
            }
            Repeater {
                model: root.columns
                TextLine {
                    required property var modelData
                    required property int index
                    x: index * width
                    width: root.columnWidth
                    height: row.height
                    leftPadding: Theme.s1
                    rightPadding: Theme.s1
                    horizontalAlignment: Text.AlignHCenter
                    verticalAlignment: Text.AlignVCenter
                    text: row.modelData[modelData.dataField] ?? ""
                    color: root.ink
                    font.pixelSize: root.textSize
                }
            }
            Rectangle { anchors.bottom: parent.bottom; width: row.width; height: 1; color: root.lineColor }
            MouseArea {
                id: area
                anchors.fill: parent
                onClicked: root.host.selectedIndex = row.index
            }
        }
    }
    Rectangle { x: list.x; y: list.y; width: list.width; height: 1; color: root.lineColor }
    Repeater {
        model: Math.max(0, root.columns.length - 1)
        Rectangle {
            required property int index
            x: Math.round(list.x + (index + 1) * root.columnWidth)
            y: root.padding
            width: 1
            height: root.height - 2 * y
            color: root.lineColor
        }
    }
}
