import QtQuick
import Mahjong.Controls

// A column's header without a ground: its text, and an arrow while the grid is sorted by it.
MouseArea {
    id: root
    property DataGrid dataGrid: null
    property int columnIndex: -1
    property int maxDisplayedLines: 1
    property Component sortIndicator: defaultSortIndicator
    // What it differs by from the neutral grey is added to the ground; text and arrow keep their colours.
    property color chromeColor: "#cccccc"
    readonly property var column: dataGrid ? dataGrid.columns[columnIndex] : undefined
    readonly property color symbolColor: dataGrid ? dataGrid.symbolColor : Theme.ink
    // It points down.
    readonly property Component defaultSortIndicator: Canvas {
        readonly property color ink: root.symbolColor
        width: Theme.u(7)
        height: width
        onInkChanged: requestPaint()
        onPaint: {
            const pen = getContext("2d")
            pen.reset()
            pen.fillStyle = ink
            pen.moveTo(width / 2, height)
            pen.lineTo(0, 0)
            pen.lineTo(width, 0)
            pen.fill()
        }
    }

    function tinted(grey, alpha) {
        const channel = chrome => Math.max(0, Math.min(1, grey + chrome - 204 / 255))
        return Qt.rgba(channel(chromeColor.r), channel(chromeColor.g), channel(chromeColor.b), alpha)
    }

    implicitWidth: Math.max(21, labelDisplay.implicitWidth + sortIndicatorGroup.room + 2 * Theme.s2)
    implicitHeight: Math.max(Theme.touch, labelDisplay.height + 2 * Theme.s1)
    hoverEnabled: true
    onClicked: if (dataGrid) dataGrid.sortBy(columnIndex)

    TextLine {
        id: labelDisplay
        z: 1
        x: Theme.s2
        anchors.verticalCenter: parent.verticalCenter
        width: root.width - 2 * x - sortIndicatorGroup.room
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
        elide: Text.ElideRight
        maximumLineCount: root.maxDisplayedLines
        text: root.column ? root.column.headerText : ""
        font.pixelSize: Ui.gridHeaderFontSize
        font.weight: Font.DemiBold
    }
    Loader {
        id: sortIndicatorGroup
        objectName: "sortIndicatorGroup"
        readonly property real room: active ? width + Theme.s1 : 0
        z: 1
        anchors { right: parent.right; rightMargin: Theme.s2; verticalCenter: parent.verticalCenter }
        active: root.column !== undefined && root.dataGrid.sortColumn === root.columnIndex
        visible: active
        sourceComponent: root.sortIndicator
        rotation: root.dataGrid && root.dataGrid.sortDescending ? 0 : 180
    }
}
