import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// Everything keeps to the left and the right edge, above the player's own hand. The table lies beneath and gets
// every touch that no part takes.
Item {
    id: root
    required property QelGameView host
    readonly property bool barIsLeft: host.state === "leftMenu"
    readonly property bool barIsColumn: host.state !== "bottomMenu"
    // Below this line lie the own hand and melds.
    readonly property real handTop: Math.round(height * 0.815)
    readonly property real panelsTop: rightMenu.height + Hud.u(1)

    function report() { host.resized(width, height) }
    onWidthChanged: Qt.callLater(report) // qmllint disable type
    onHeightChanged: Qt.callLater(report) // qmllint disable type

    Item {
        id: keys
        function tell(event, isDown) {
            // The application makes the back key of these.
            event.accepted = event.key !== Qt.Key_Back && event.key !== Qt.Key_Escape
            if (event.accepted && !event.isAutoRepeat)
                root.host.keyChanged(event.key, isDown)
        }
        Keys.onPressed: event => tell(event, true)
        Keys.onReleased: event => tell(event, false)
        onActiveFocusChanged: root.host.focusChanged(activeFocus)
        Component.onCompleted: forceActiveFocus()
    }
    Connections {
        target: root.host
        function onFocusWanted() { keys.forceActiveFocus() }
    }

    // The plate of the seat opposite lies upside down behind the wall.
    ViewSkin {
        anchors.horizontalCenter: parent.horizontalCenter
        width: Hud.u(150)
        height: Hud.u(15)
        view: root.host.side_n
        visible: root.host.showAvInfo && root.host.gameIsActive
    }
    Repeater {
        model: root.host.hints // qmllint disable type
        ViewSkin {
            required property PlayerTip modelData
            anchors.fill: parent
            view: modelData
        }
    }
    ViewSkin {
        id: moveBar
        objectName: "moveBar"
        view: root.host.bbMove
        visible: root.host.isMyActiveGame
        x: root.barIsLeft ? 0 : root.width - width
        y: (root.barIsColumn ? root.handTop : root.height) - height
    }
    ViewSkin {
        id: igavs
        view: root.host.igavs
        // Between two deals it is nobody's move.
        visible: root.host.showAvInfo && (root.host.gameIsActive || root.host.igavs.coffeeBreakLabelVisible)
        x: root.barIsLeft ? root.width - width - Hud.u(2) : Hud.u(2)
        y: root.panelsTop
    }
    component LookArrow: HudButton {
        required property int direction
        signal looked(int direction)
        picture: direction < 0 ? "rotHandL" : "rotHandR"
        readonly property int held: containsPress ? direction : 0
        onHeldChanged: looked(held)
    }
    LookArrow {
        id: lookLeft
        objectName: "lookLeft"
        direction: -1
        visible: root.host.isWashizuStyle && root.host.gameIsActive
        x: root.barIsLeft ? moveBar.width : 0
        y: igavs.y + igavs.height
        onLooked: direction => root.host.look(direction)
    }
    LookArrow {
        objectName: "lookRight"
        direction: 1
        visible: root.host.isWashizuStyle && root.host.gameIsActive
        x: root.width - width - (root.host.state === "rightMenu" && moveBar.visible ? moveBar.width : 0)
        y: lookLeft.y
        onLooked: direction => root.host.look(direction)
    }
    ViewSkin {
        id: chat
        view: root.host.chat
        visible: root.host.showAvInfo
        x: root.barIsLeft ? root.width - width : 0
        y: root.handTop - height
        height: Math.min(root.handTop - lookLeft.y - (lookLeft.visible ? lookLeft.height : 0), Hud.u(180))
    }
    ViewSkin {
        view: root.host.bubbles
        // The notices keep clear of the action bar, of the own hand and of the moves offered on the table.
        y: Math.min(0, (root.host.bbMove.hasOffer ? Math.round(root.height * 0.68) : root.handTop) - height)
        x: root.host.state === "rightMenu" && moveBar.visible ? Math.min(0, 40 - Hud.gap - moveBar.width) : 0
    }
    HudPanel {
        objectName: "startCountdown"
        visible: root.host.isActiveStartGameTimer && countdown.text !== ""
        anchors.horizontalCenter: parent.horizontalCenter
        y: root.height * 0.22
        width: countdown.width + Hud.u(32)
        height: Hud.u(36)
        radius: height / 2
        HudText {
            id: countdown
            anchors.centerIn: parent
            text: root.host.startGameTimer_SecondsRemain
            font.pixelSize: Hud.u(16)
        }
    }
    ViewSkin {
        id: iginfo
        view: root.host.iginfo
        visible: root.host.showAvInfo
        // On a square screen the table reaches the edge, and only its upper rim is free.
        x: root.barIsLeft ? Hud.u(2) : root.width - width - (root.barIsColumn ? Hud.u(2) : rightMenu.width + Hud.gap)
        y: root.barIsColumn ? rightMenu.height - Hud.u(1) : Hud.u(2)
    }
    ViewSkin {
        objectName: "leftMenu"
        view: root.host.leftMenu
        visible: root.host.isMyGame
    }
    DMButton {
        objectName: "btnLeave"
        // Who doesn't play has no claims to pass, and gets the way out in that corner.
        visible: !root.host.isMyGame
        position: "TopLeft"
        icon: "rlm_leave"
        onClicked: root.host.leave()
    }
    ViewSkin {
        id: rightMenu
        objectName: "rightMenu"
        anchors.right: parent.right
        view: root.host.rightMenu
        visible: root.host.isMyGame
    }
    Rectangle {
        objectName: "pointerTip"
        readonly property point corner: root.mapFromGlobal(root.host.pointerTipPosition.x, root.host.pointerTipPosition.y)
        visible: root.host.pointerTip !== ""
        x: Math.max(0, Math.min(corner.x, root.width - width))
        y: Math.max(0, Math.min(corner.y, root.height - height))
        width: tipText.width + 2 * Hud.radius
        height: tipText.height + 2 * Hud.gap
        radius: Hud.gap
        color: Hud.glass
        border.color: Hud.line
        HudText {
            id: tipText
            anchors.centerIn: parent
            text: root.host.pointerTip
        }
    }
    // Over all parts, and it takes nothing from them.
    MouseArea {
        objectName: "onlooker"
        anchors.fill: parent
        cursorShape: root.host.hasHandCursor ? Qt.PointingHandCursor : Qt.ArrowCursor
        onPressed: mouse => {
            mouse.accepted = false
            Touches.lastWasFinger = finger.active
            root.host.pointerPressed(mouse.x, mouse.y)
            Touches.pressed(mapToItem(null, mouse.x, mouse.y))
        }
        PointHandler {
            id: finger
            acceptedDevices: PointerDevice.TouchScreen | PointerDevice.Stylus
        }
    }
}
