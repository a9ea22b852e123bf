import QtQuick
import Mahjong.Controls

// The list that a button drops down; it rises over the button where there is too little room below. A `row` is
// made for each entry and finds `entry` and `isMarked` in its parent. The rows are called by `rowName` and their
// index, or what the entry has under `rowKey`.
Loader {
    id: root
    required property Item button
    // What the list may cover.
    required property Item overlay
    property var entries: []
    property int currentIndex: -1
    property Component row
    property string listName
    property string rowName
    property string rowKey
    // Where the list stands in the window while it is open.
    property rect place
    property real listWidth: Theme.u(240)
    property real rowHeight: Theme.touch
    property bool open: false
    signal chosen(var entry)

    parent: overlay
    anchors.fill: parent
    z: 10
    active: open
    visible: active
    sourceComponent: MouseArea {
        onClicked: root.open = false
        readonly property OpenPart host: OpenPart { active: true; onOpenChanged: if (!isOpen) root.open = false }

        Rectangle { anchors { fill: parent; leftMargin: -Ui.sideInset; rightMargin: -Ui.sideInset } color: Theme.scrim; opacity: 0.5 }
        Rectangle {
            id: sheet
            readonly property point corner: root.button.mapToItem(root.overlay, 0, root.button.height + Theme.s1)
            // At the edge of its field: the left one, if there is room.
            x: corner.x + width <= root.overlay.width - Theme.s1 ? corner.x : Math.max(Theme.s1, corner.x + root.button.width - width)
            // Below its field or at its lower edge, else over all of it: its text must not be cut through.
            y: {
                const last = root.overlay.height - Theme.s2 - height
                const fieldEnd = corner.y - Theme.s1
                return fieldEnd - root.button.height / 4 <= last ? Math.min(corner.y, last)
                                                                 : Math.max(Theme.s1, Math.min(fieldEnd - root.button.height, last))
            }
            onHeightChanged: report()
            Component.onCompleted: report()
            function report() {
                const at = mapToItem(null, 0, 0)
                root.place = Qt.rect(at.x, at.y, width, height)
            }
            width: root.listWidth
            // No row reaches into the round corners.
            readonly property real rim: Theme.u(3)
            height: Math.min(Math.min(root.entries.length, 8.5) * root.rowHeight + 2 * rim, root.overlay.height - Theme.s4)
            radius: Theme.radius
            color: Theme.panel
            border.color: Theme.panelLine

            ListView {
                id: list
                objectName: root.listName
                anchors { fill: parent; topMargin: sheet.rim; bottomMargin: sheet.rim }
                clip: true
                boundsBehavior: Flickable.StopAtBounds
                model: root.entries
                Component.onCompleted: positionViewAtIndex(root.currentIndex, ListView.Center)
                delegate: MouseArea {
                    id: choice
                    required property var modelData
                    required property int index
                    objectName: root.rowName + (root.rowKey ? modelData[root.rowKey] : index)
                    width: list.width
                    height: root.rowHeight
                    onClicked: {
                        root.chosen(modelData)
                        root.open = false
                    }
                    Rectangle {
                        anchors { fill: parent; margins: Theme.u(2) }
                        visible: face.isMarked
                        radius: Theme.radius - Theme.u(2)
                        color: Theme.panelShade
                    }
                    Loader {
                        id: face
                        readonly property var entry: choice.modelData
                        readonly property bool isMarked: choice.index === root.currentIndex || choice.pressed
                        anchors { fill: parent; leftMargin: Theme.s3; rightMargin: Theme.s3 }
                        sourceComponent: root.row
                    }
                }
            }
            SoftEdge { of: list; ground: Theme.panel; radius: Theme.radius }
            ScrollMark { of: list }
        }
    }
}
