import QtQuick
import Mahjong.Controls

// A form: a column of FormItemSkin rows whose columns stand under each other.
Item {
    id: root
    default property alias content: contentGroup.data
    property alias spacing: contentGroup.spacing
    // Nothing is drawn behind until there is a colour.
    property var backgroundColor
    property real backgroundAlpha: 1
    readonly property real sequenceWidth: widest("sequenceWidth")
    readonly property real labelWidth: widest("labelWidth")

    function widest(column) {
        let width = 0
        for (let i = 0; i < contentGroup.visibleChildren.length; ++i)
            width = Math.max(width, contentGroup.visibleChildren[i][column] || 0)
        return width
    }

    implicitWidth: contentGroup.implicitWidth
    implicitHeight: contentGroup.implicitHeight
    opacity: enabled ? 1 : 0.5

    Rectangle {
        id: background
        anchors.fill: parent
        visible: root.backgroundColor !== undefined
        color: root.backgroundColor || "transparent"
        opacity: root.backgroundAlpha
    }
    Column {
        id: contentGroup
        width: parent.width
        spacing: Theme.s1
    }
}
