import QtQuick
import Mahjong.Controls

// Lays help tips, as wide as it is itself, one under the other. Those that it has from the start and that are in
// sight slide in one after another.
Column {
    id: root
    // How much of it can be seen.
    property real sight: Infinity

    onChildrenChanged: {
        for (let i = 0; i < children.length; ++i)
            children[i].width = Qt.binding(() => root.width)
    }

    spacing: 10
    bottomPadding: spacing
    populate: Transition {
        id: entrance
        readonly property bool inSight: ViewTransition.destination.y < root.sight
        readonly property int delay: inSight ? ViewTransition.index * 550 : 0
        readonly property int duration: inSight ? 500 : 0

        SequentialAnimation {
            PropertyAction { property: "x"; value: 100 }
            PropertyAction { property: "opacity"; value: 0 }
            PauseAnimation { duration: entrance.delay }
            ParallelAnimation {
                NumberAnimation { property: "x"; to: 0; duration: entrance.duration; easing.type: Easing.OutSine }
                NumberAnimation { property: "opacity"; to: 1; duration: entrance.duration; easing.type: Easing.InSine }
            }
        }
    }
}
