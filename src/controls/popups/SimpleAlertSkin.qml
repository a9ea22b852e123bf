import QtQuick
import Mahjong.Controls

// A light box over everything; it swells a little while it is held.
Item {
    id: root
    required property SimpleAlert host
    implicitWidth: Math.min(host ? host.maxWidth : 0, Math.max(column.implicitWidth + 2 * Theme.s4, Theme.u(220)))
    implicitHeight: column.height + 2 * Theme.s4
    scale: drag.pressed && host.allowDrag ? 1.03 : 1
    Behavior on scale { NumberAnimation { duration: 120 } }

    MouseArea {
        x: -10000
        y: -10000
        width: 20000
        height: 20000
        visible: root.host ? root.host.closeOnClickOutside : false
        onClicked: root.host.clickedOutside()
    }
    PanelFrame { anchors.fill: parent }
    MouseArea {
        id: drag
        property point start
        anchors.fill: parent
        onPressed: mouse => start = Qt.point(mouse.x, mouse.y)
        onPositionChanged: mouse => {
            if (!root.host.allowDrag)
                return
            const place = root.mapToItem(root.parent.parent, 0, 0)
            root.host.centered = false
            root.host.x = place.x + mouse.x - start.x
            root.host.y = place.y + mouse.y - start.y
        }
    }
    Column {
        id: column
        x: Theme.s4
        y: Theme.s4
        width: root.width - 2 * Theme.s4
        spacing: Theme.s3
        TextLine {
            width: parent.width
            visible: text !== ""
            text: root.host ? root.host.title : ""
            font.pixelSize: Theme.textL
            font.weight: Font.Bold
        }
        TextLine {
            width: parent.width
            wrapMode: Text.Wrap
            text: root.host ? root.host.message : ""
        }
        Row {
            anchors.right: parent.right
            spacing: Theme.s2
            Repeater {
                model: root.host ? root.host.buttons : []
                PushButton {
                    required property var modelData
                    required property int index
                    text: modelData.label
                    primary: index === 0
                    onClicked: root.host.buttonPressed(index)
                }
            }
        }
    }
}
