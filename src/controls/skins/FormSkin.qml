import QtQuick

// A form: a column of FormItemSkin rows whose columns stand under each other.
Item {
    id: root
    default property alias content: contentGroup.data
    property alias spacing: contentGroup.spacing
    property color backgroundColor
    property real backgroundAlpha: 1
    property bool hasBackground: false
    onBackgroundColorChanged: hasBackground = true
    readonly property real sequenceWidth: widest("sequenceWidth")
    readonly property real labelWidth: widest("labelWidth")

    function widest(column) {
        let width = 0
        for (const row of contentGroup.visibleChildren)
            width = Math.max(width, row[column] || 0)
        return width
    }

    implicitWidth: contentGroup.implicitWidth
    implicitHeight: contentGroup.implicitHeight
    opacity: enabled ? 1 : 0.5

    Rectangle {
        id: background
        anchors.fill: parent
        visible: root.hasBackground
        color: root.backgroundColor
        opacity: root.backgroundAlpha
    }
    Column {
        id: contentGroup
        width: parent.width
        spacing: Theme.s1
        // Rows ask their form for the widths of its columns.
        readonly property Item form: root
    }
}
