import QtQuick
import Mahjong.Controls

// Says that a list has more than it shows. It stands at the right edge of the list's parent.
Rectangle {
    required property Flickable of
    readonly property real share: of.visibleArea.heightRatio * (of.height - Theme.s2)

    anchors { right: parent.right; rightMargin: Theme.u(2) }
    y: Theme.s1 + of.visibleArea.yPosition * (of.height - Theme.s2 - height + share)
    width: Theme.u(3)
    height: Math.max(Theme.s4, share)
    radius: width / 2
    visible: of.visibleArea.heightRatio < 0.99
    color: Theme.accentDark
}
