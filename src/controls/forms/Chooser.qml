import QtQuick
import Mahjong.Controls

// A field that shows the current one of some entries, and drops them all down. A `picture` is made for the field
// and for each entry; it finds its entry as `parent.entry`.
PushButton {
    id: root
    property var entries: []
    // The data of the current entry, unless `currentIndex` is told.
    property var current
    property int currentIndex: Array.from(entries).findIndex(entry => String(entry.data) === String(current))
    property string labelField: "label"
    property Component picture
    property real rowHeight: Theme.touch
    property alias listName: list.listName
    property alias rowName: list.rowName
    property alias rowKey: list.rowKey
    property alias open: list.open
    property alias place: list.place
    // What the list may cover.
    required property Item overlay
    signal chosen(var entry)

    component Face: Item {
        id: face
        property var entry
        property Component picture
        property string labelField
        property bool isMarked
        readonly property real wanted: label.anchors.leftMargin + label.implicitWidth
        Loader {
            id: picture
            readonly property var entry: face.entry
            anchors.verticalCenter: parent.verticalCenter
            active: !!entry
            sourceComponent: face.picture
        }
        TextLine {
            id: label
            anchors {
                fill: parent
                topMargin: Theme.s1
                bottomMargin: Theme.s1
                leftMargin: picture.width > 0 ? picture.width + Theme.s2 : 0
            }
            verticalAlignment: Text.AlignVCenter
            text: face.entry ? face.entry[face.labelField] : "–"
            color: face.isMarked ? Theme.accentText : Theme.ink
            font.weight: face.isMarked ? Font.Bold : Font.Normal
            // What is a little too long gets smaller, a long phrase gets a second line.
            wrapMode: text.includes(" ") && implicitWidth > 1.25 * width ? Text.WordWrap : Text.NoWrap
            fontSizeMode: Text.Fit
            minimumPixelSize: Theme.u(10)
        }
    }

    implicitWidth: Math.min(maximumWidth, Math.max(Theme.u(120), shown.wanted + Theme.s2 + Theme.s8))
    height: rowHeight
    onClicked: open = !open

    Face {
        id: shown
        anchors { fill: parent; leftMargin: Theme.s2; rightMargin: Theme.s6; bottomMargin: Theme.u(2) }
        entry: root.entries[root.currentIndex]
        picture: root.picture
        labelField: root.labelField
    }
    FALabel {
        anchors { right: parent.right; rightMargin: Theme.s2; verticalCenter: parent.verticalCenter }
        text: Chars.angle_down
        ink: Theme.inkSoft
    }
    DropDown {
        id: list
        rowName: root.objectName
        button: root
        overlay: root.overlay
        entries: root.entries
        currentIndex: root.currentIndex
        listWidth: Math.max(root.width, Theme.u(240))
        rowHeight: root.rowHeight
        onChosen: entry => root.chosen(entry)
        row: Face {
            // qmllint disable type
            entry: parent.entry
            isMarked: parent.isMarked
            // qmllint enable type
            picture: root.picture
            labelField: root.labelField
        }
    }
}
