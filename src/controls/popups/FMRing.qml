import QtQuick
import Mahjong.Controls

// What the round menus share: which slice is under the pointer. Angles are degrees, clockwise from the top.
Item {
    id: root
    required property FloatingMenu host
    readonly property var items: host ? host.dataProvider : []
    property real radius
    property real hole: 0
    property real step
    property real firstAngle
    property bool heedsEnabled: true
    property string tip
    readonly property int pointed: ring.containsMouse ? sliceAt(ring.mouseX, ring.mouseY) : -1

    implicitWidth: 2 * radius
    implicitHeight: 2 * radius

    function sliceAt(x, y) {
        const distance = Math.hypot(x - radius, y - radius)
        const angle = Math.atan2(x - radius, radius - y) * 180 / Math.PI
        const index = Math.floor((angle - firstAngle + step / 2 + 720) % 360 / step)
        if (distance < hole || distance > radius || index >= items.length)
            return -1
        return heedsEnabled && items[index].enabled === false ? -1 : index
    }

    FMOutside { menu: root.host }
    Rectangle {
        y: Theme.u(2)
        width: parent.width
        height: parent.height
        radius: root.radius
        color: "#30000000"
    }
    MouseArea {
        id: ring
        objectName: "menuRing"
        anchors.fill: parent
        hoverEnabled: true
        onClicked: mouse => root.host.choose(root.sliceAt(mouse.x, mouse.y))
    }
    ToolTip { text: root.tip; area: ring }
}
