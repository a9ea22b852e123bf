import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// Laid over a game screen, it lets the player drag the action bar to one of three docks.
Item {
    id: root
    required property MoveBarDrag host
    required property Item bar
    property point at

    function isOnBar() { return bar.visible && bar.contains(bar.mapFromItem(root, at)) }

    component Dock: Rectangle {
        width: 64
        height: 256
        color: Qt.alpha(Theme.accent, 0.5)
        border.color: Theme.accent
    }

    // It only watches, so that a short press is still a move.
    PointHandler {
        onPointChanged: {
            if (!active)
                return
            root.at = point.position
            if (!root.host.isDragging && !root.isOnBar())
                root.host.cancel()
        }
        onActiveChanged: {
            if (!active)
                return root.host.released(root.at, Qt.size(root.width, root.height))
            root.at = point.position
            if (!root.isOnBar())
                return
            root.bar.grabToImage(result => snapshot.source = result.url)
            root.host.pressed()
        }
        onCanceled: root.host.cancel()
    }
    Rectangle {
        objectName: "rDropArea"
        anchors.fill: parent
        visible: root.host.isDragging
        color: Theme.scrim

        Dock {}
        Dock { anchors.right: parent.right }
        Dock { anchors { right: parent.right; bottom: parent.bottom } width: 256; height: 64 }
        Image {
            id: snapshot
            x: root.at.x - width / 2
            y: root.at.y - height / 2
        }
    }
}
