import QtQuick
import Mahjong.Controls

// What a dialog says above its buttons. Other people's words can be of any length: what is taller than the
// screen has room for scrolls, and the buttons stay within reach.
Item {
    default property alias content: scroller.flickableData

    height: Math.min(scroller.contentHeight, Window.height * 0.55)
    Flickable {
        id: scroller
        anchors.fill: parent
        contentHeight: contentItem.childrenRect.height
        interactive: contentHeight > height
        clip: interactive
        boundsBehavior: Flickable.StopAtBounds
    }
    SoftEdge { of: scroller; ground: Theme.panel }
}
