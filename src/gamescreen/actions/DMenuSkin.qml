import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// The tab, and the strip of icons centred on the side of it where they come out.
Item {
    id: root
    required property DMenu host

    implicitWidth: btnMenu.width
    implicitHeight: btnMenu.height

    Component.onCompleted: host.cLayout.itemSize = Hud.touch
    OpenPart {
        active: root.host.isOut && !root.host.alwaysOpened
        onOpenChanged: if (!isOpen) root.host.hideMenu()
    }

    Item {
        id: g
        visible: root.host.isOut
        width: root.host.cLayout.size.width
        height: root.host.cLayout.size.height
        x: root.host.direction === "Left" ? -width : root.host.direction === "Right" ? btnMenu.width
                                                                                     : (btnMenu.width - width) / 2
        y: root.host.direction === "Up" ? -height : root.host.direction === "Down" ? btnMenu.height
                                                                                   : (btnMenu.height - height) / 2
        opacity: root.host.cLayout.step * root.host.cLayout.targetAlpha * (root.host.grayedOut ? 0.6 : 1)

        Repeater {
            model: root.host.items
            onCountChanged: root.host.cLayout.count = count
            HudButton {
                required property var modelData
                required property int index
                readonly property point place: root.host.cLayout.places[index] || Qt.point(0, 0)
                objectName: modelData.icon
                x: place.x
                y: place.y
                picture: modelData.icon
                isMarked: index === root.host.selectedIndex
                cursorShape: Qt.PointingHandCursor
                Accessible.name: modelData.label
                onClicked: root.host.choose(index)
            }
        }
        MouseHover {
            id: overItems
            onChanged: isOver => isOver ? root.host.openMenu() : root.host.hideMenu()
        }
    }
    DMButton {
        id: btnMenu
        position: root.host.position
        icon: root.host.icon
        onClicked: root.host.openMenu()
        // On the button itself, a hover that ends under a finger would take the tap with it.
        Item {
            anchors.fill: parent
            MouseHover { onChanged: isOver => { if (!isOver && !overItems.hovered) root.host.hideMenu() } }
        }
    }
    Connections {
        target: Touches
        function onPressed(at) { if (!Touches.isOn(btnMenu, at) && !Touches.isOn(g, at)) root.host.hideMenu() }
    }
}
