import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// The tab, and the strip of named icons that comes out at the side of it.
Item {
    id: root
    required property DMenu host
    // What stands at the tab and below it keeps its place beside the strip.
    property real reach: btnMenu.width
    // What was chosen matters while a deal runs, and where no chooser covers half of it.
    property bool tellsChoice: false
    // Up to here that needs the screen's rim, also while it is out of sight for a moment. A narrow one has no room for it.
    readonly property real choiceEnd: host.selectedIndex > 0 && !isTight ? choice.x + choice.width : 0

    // A narrow window has no room for all options beside that: there they come out in this row.
    property rect lowerRow: Qt.rect(btnMenu.width, 0, room - btnMenu.width, 0)
    readonly property real room: Window.width - 2 * Ui.sideInset
    readonly property bool isTight: reach + options.count * Hud.u(80) > room
    readonly property real optionWidth: isTight ? Math.min(Hud.u(80), lowerRow.width / options.count) : Hud.u(80)

    implicitWidth: btnMenu.width
    implicitHeight: btnMenu.height

    Binding {
        target: root.host.cLayout
        property: "itemSize"
        value: Qt.size(root.optionWidth, Hud.u(50))
    }
    Item {
        id: g
        // The options come out over each other: a tap on the way would choose another one.
        readonly property OpenPart host: OpenPart {
            active: root.host.isOut && !root.host.alwaysOpened
            onOpenChanged: if (!isOpen) root.host.hideMenu()
        }
        visible: root.host.isOut
        width: root.host.cLayout.size.width
        height: root.host.cLayout.size.height
        x: root.host.direction === "Left" ? btnMenu.width - root.reach - width : root.host.direction === "Right" ? (root.isTight ? root.lowerRow.x : root.reach) : 0
        y: root.host.direction === "Up" ? -height : root.host.direction === "Down" ? btnMenu.height : root.isTight ? root.lowerRow.y : 0
        opacity: root.host.cLayout.step * root.host.cLayout.targetAlpha * (root.host.grayedOut ? 0.6 : 1)

        Repeater {
            id: options
            model: root.host.items
            onCountChanged: root.host.cLayout.count = count
            MouseArea {
                id: option
                required property var modelData
                required property int index
                readonly property point place: root.host.cLayout.places[index] || Qt.point(0, 0)
                objectName: modelData.icon
                x: place.x
                y: place.y
                width: root.host.cLayout.itemSize.width
                height: root.host.cLayout.itemSize.height
                cursorShape: Qt.PointingHandCursor
                onClicked: root.host.choose(index)
                Rectangle {
                    readonly property bool isMarked: option.index === root.host.selectedIndex
                    anchors.fill: parent
                    anchors.margins: Hud.u(1)
                    radius: Hud.radius
                    color: option.containsPress ? Hud.glassPressed : Hud.glass
                    border.width: isMarked ? Hud.u(2) : Math.max(1, Hud.u(0.5))
                    border.color: isMarked ? Theme.accent : Hud.line
                }
                Image {
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: Hud.u(3)
                    width: Hud.u(20)
                    height: width
                    source: Ui.picture("assets.dpi640." + option.modelData.icon)
                    mipmap: true
                }
                HudText {
                    x: Hud.u(5)
                    y: Hud.u(21)
                    width: parent.width - 2 * x
                    height: Hud.u(25)
                    horizontalAlignment: Text.AlignHCenter
                    verticalAlignment: Text.AlignVCenter
                    wrapMode: Text.WordWrap
                    fontSizeMode: Text.Fit
                    font.pixelSize: Hud.u(11)
                    minimumPixelSize: Hud.textXS
                    // A long word would run over the edges.
                    font.letterSpacing: root.isTight ? -Hud.u(0.5) : 0
                    lineHeight: 0.85
                    text: option.modelData.label
                }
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
        // A tap while the strip is closing opens it again.
        onClicked: root.host.cLayout.step < 1 ? root.host.openMenu() : root.host.hideMenu()
        // On the button itself, a hover that ends under a finger would take the tap with it.
        Item {
            anchors.fill: parent
            MouseHover { onChanged: isOver => { if (!isOver && !overItems.hovered) root.host.hideMenu() } }
        }
    }
    // What the table does for the player by itself, or he'd wonder why it doesn't ask him.
    Rectangle {
        id: choice
        objectName: "chosenOption"
        visible: root.host.selectedIndex > 0 && !root.host.isOut && root.tellsChoice
        // Below the round's badge.
        x: btnMenu.width + Hud.gap
        y: Hud.u(29)
        width: chosen.width + 2 * Hud.u(8)
        height: Hud.u(17)
        radius: height / 2
        color: Hud.glass
        HudText {
            id: chosen
            anchors.centerIn: parent
            text: root.host.selectedIndex > 0 ? root.host.items[root.host.selectedIndex].label : ""
        }
    }
    Connections {
        target: Touches
        function onPressed(at) { if (!Touches.isOn(btnMenu, at) && !Touches.isOn(g, at)) root.host.hideMenu() }
    }
}
