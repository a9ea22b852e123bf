import QtQuick
import Mahjong.Controls

// A section of a page of settings: a caption on a fine line, its controls, and a gap below them.
Column {
    id: root
    property alias caption: caption.text
    property alias columns: contentGroup.columns
    default property alias controls: contentGroup.data
    // The width of one control.
    readonly property real cell: (width - (columns - 1) * contentGroup.columnSpacing) / columns

    width: parent.width

    Item {
        width: root.width
        height: caption.height + (Ui.isRoomy ? Theme.s2 : Theme.s1)
        TextLine {
            id: caption
            width: Math.min(implicitWidth, root.width)
            color: Theme.inkSoft
            font.pixelSize: Ui.isRoomy ? Theme.textM : Theme.textS
            font.weight: Font.Bold
        }
        Rectangle {
            anchors { left: caption.right; leftMargin: Theme.s2; right: parent.right; verticalCenter: caption.verticalCenter }
            height: Theme.u(1)
            color: Theme.panelShade
        }
    }
    Grid {
        id: contentGroup
        columns: 1
        columnSpacing: Theme.s2
    }
    Item { width: 1; height: Ui.isRoomy ? Theme.s6 : Theme.s2 }
}
