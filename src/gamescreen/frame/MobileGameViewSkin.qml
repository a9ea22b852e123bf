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
    readonly property real rightBarWidth: host.state === "rightMenu" && moveBar.visible ? moveBar.width : 0
    readonly property real freeRight: width - Ui.sideInset - rightBarWidth
    // Moves are on offer or a dialog is open: both stand above the right half of the own hand.
    readonly property bool isAsking: host.bbMove.hasOffer || host.hasChoiceOpen
    readonly property real askingFrom: Math.round(width * 0.62)

    readonly property real bottomBarHeight: !barIsColumn && moveBar.visible ? moveBar.height : 0

    // The notice of a lost line keeps clear of the moves.
    Binding { target: root.host; property: "edgeWidth"; value: root.rightBarWidth }
    Binding { target: root.host; property: "clockPlace"; value: Qt.rect(igavs.x, igavs.y, igavs.width, igavs.height) }
    // Over the hand of the player opposite, which nobody reads: a notice anywhere else hides what he plays with. What
    // opens along the upper rim is to be tapped.
    readonly property bool isRimTaken: host.leftMenu.isOut || host.rightMenu.isOut || host.iginfo.isOpened
    readonly property real besideTabs: Ui.sideInset + Theme.u(52)
    readonly property real noticesFrom: Hud.gap + Math.max(iginfo.x + iginfo.width, barIsLeft ? 0 : igavs.x + igavs.width,
                                                             leftMenu.skin ? leftMenu.x + leftMenu.skin.choiceEnd : 0)
    readonly property real noticesTo: (barIsLeft ? Math.min(rightMenu.x, igavs.x) : rightMenu.x) - Hud.gap
    Binding {
        target: root.host
        property: "noticePlace"
        value: root.host.showAvInfo ? Qt.rect(root.noticesFrom, root.isRimTaken ? Hud.u(51) + (leftMenu.skin && leftMenu.skin.isTight ? leftMenu.skin.lowerRow.y : 0) : Ui.isRoomy && root.host.gameIsActive ? Math.round(root.height * 0.075) : 0,
                                              root.noticesTo - root.noticesFrom, Hud.u(38))
             // The waiting room leaves a small screen nothing but its rim.
             : Ui.isRoomy ? Qt.rect(0, 0, 0, 0) : Qt.rect(root.besideTabs, 0, root.width - 2 * root.besideTabs, Hud.u(38))
    }
    // The player goes on with clock, words, hand and the table's chat in sight. What he writes in stays where it is while
    // that comes and goes; closed, it needs no room.
    readonly property real besideChat: !chat.skin || host.chat.state !== "complete" ? 0
        : Hud.gap + Math.max(chat.isAmongKeys ? 0 : barIsLeft ? width - chat.x : chat.x + chat.width, Ui.sideInset + chat.skin.readingWidth)
    readonly property real panelsFrom: Math.max(noticesFrom, barIsLeft ? Ui.sideInset + moveBar.width + Hud.gap : besideChat)
    readonly property real panelsTo: Math.min(noticesTo, freeRight - Hud.gap, width - (barIsLeft ? besideChat : 0))
    Binding {
        target: root.host
        property: "panelPlace"
        value: root.host.showAvInfo ? Qt.rect(root.panelsFrom, 0, root.panelsTo - root.panelsFrom,
                                              root.handTop - root.bottomBarHeight)
                                    : Qt.rect(0, 0, 0, 0)
    }
    function report() { host.resized(width, height, bottomBarHeight) }
    onBottomBarHeightChanged: Qt.callLater(report) // qmllint disable type
    onWidthChanged: Qt.callLater(report) // qmllint disable type
    onHeightChanged: Qt.callLater(report) // qmllint disable type

    // When the field or list that had the keys is gone, they are left with what has held it.
    readonly property Item keyHolder: Window.activeFocusItem
    onKeyHolderChanged: Qt.callLater(takeKeysBack) // qmllint disable type
    // Later: on its way into a chooser the focus passes what holds it.
    function takeKeysBack() {
        if (keyHolder instanceof Loader || keyHolder === chat.skin || holdsScreen(keyHolder))
            keys.forceActiveFocus()
    }
    function holdsScreen(item) {
        for (let one = root.parent; one; one = one.parent)
            if (one === item)
                return true
        return false
    }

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

    // The plate of the seat opposite lies behind the wall.
    ViewSkin {
        objectName: "oppositePlate"
        // In a narrow window the round's badge reaches to the middle.
        x: Math.max((root.width - width) / 2, iginfo.x + iginfo.width + Hud.gap)
        width: Hud.u(150)
        height: Hud.u(14)
        view: root.host.side_n
        visible: root.host.showAvInfo && root.host.gameIsActive
    }
    // The words of a column stand out against the tiles of the seat beside it, too.
    Rectangle {
        anchors.fill: moveBar
        visible: moveBar.visible && root.barIsColumn
        opacity: 0.6 * moveBar.opacity
        radius: Hud.radius
        color: Hud.glass
    }
    ViewSkin {
        id: moveBar
        objectName: "moveBar"
        view: root.host.bbMove
        visible: root.host.isMyActiveGame
        // What a chooser covers half can't be read.
        enabled: root.host.bbMove.enabled && !root.host.hasChoiceOpen
        opacity: root.host.hasChoiceOpen ? 0 : 1
        x: root.barIsLeft ? Ui.sideInset : root.width - Ui.sideInset - width
        y: (root.barIsColumn ? root.handTop : root.height) - height
    }
    ViewSkin {
        id: igavs
        view: root.host.igavs
        visible: root.host.showAvInfo
        x: root.barIsLeft ? root.width - Ui.sideInset - width - Hud.u(2) : Ui.sideInset + Hud.u(2)
        y: root.panelsTop
    }
    component LookArrow: HudButton {
        required property int direction
        signal looked(int direction)
        picture: direction < 0 ? "rotHandL" : "rotHandR"
        readonly property int held: containsPress ? direction : 0
        onHeldChanged: looked(held)
        // Close to each other, while a finger has its room.
        rim: Hud.u(arrows.areOnTable ? 9 : 3)
        lowered: arrows.areOnTable ? direction * Hud.u(8) : 0
    }
    // Opposite the chat. Beside a phone's column of words lie the neighbour's melds: there they are small and stand
    // between these and the wall, clear of his name and his first flowers.
    Column {
        id: arrows
        readonly property bool areOnTable: root.barIsColumn && moveBar.visible && !Ui.isRoomy && root.width >= 1.5 * root.height
        // At the left they stand farther up, where the table is seen narrower.
        readonly property real fromMiddle: Math.min(root.width * 0.336, root.height * 0.597) * (root.barIsLeft ? 0.945 : 1)
        x: areOnTable ? Math.round(root.width / 2 + (root.barIsLeft ? -fromMiddle : fromMiddle) - width / 2)
         : root.barIsLeft ? Ui.sideInset + moveBar.width : root.freeRight - width
        y: areOnTable ? Math.round(root.height * (root.barIsLeft ? 0.366 : 0.505) - height / 2) : igavs.y + igavs.height
        visible: root.host.gameIsActive
        LookArrow {
            objectName: "lookRight"
            direction: 1
            onLooked: direction => root.host.look(direction)
        }
        LookArrow {
            objectName: "lookLeft"
            direction: -1
            onLooked: direction => root.host.look(direction)
        }
    }
    ViewSkin {
        id: chat
        // Before the game it would draw all that was said in the lobby.
        view: root.host.showAvInfo ? root.host.chat : null
        readonly property InGameChatSkin skin: item as InGameChatSkin
        onSkinChanged: if (skin) skin.isAtFloor = Qt.binding(() => isBelowKeys)
        readonly property real ceiling: igavs.y + igavs.height
        // The corner below is for the neighbour's melds, the own flowers and raised tiles.
        readonly property bool sparesCorner: root.host.gameIsActive && root.host.chat.face !== InGameChat.Writing
        readonly property real floor: sparesCorner ? Math.round(root.height * 0.745) : isAmongKeys ? root.height : root.handTop
        // Between two deals the keys of the results stand above it, and beside it when it is open.
        readonly property bool isBelowKeys: !root.host.gameIsActive && !root.barIsLeft && root.width >= 1.5 * root.height
        readonly property bool isBesideKeys: isBelowKeys && root.host.chat.face > InGameChat.Bare
        // In a squarish window they stand in a strip below the own hand, and it behind them, as the neighbour's melds lie
        // here. In half a phone's they fill that strip, and in a tall one the table leaves room here.
        readonly property real behindKeys: Ui.sideInset + Hud.u(2) + 3 * (Hud.lowKey + Hud.u(2))
        readonly property bool isAmongKeys: !root.host.gameIsActive && root.width < 1.5 * root.height
                                            && root.width >= Math.max(behindKeys + implicitWidth, 0.8 * root.height)
                                            && root.host.chat.face === InGameChat.Folded
        x: isAmongKeys ? behindKeys
         : root.barIsLeft ? root.width - Ui.sideInset - width : Ui.sideInset + (isBesideKeys ? Hud.sideKey + Hud.u(2) : 0)
        y: root.host.gameIsActive ? ceiling : floor - height
        width: isBesideKeys ? Math.min(implicitWidth, Hud.u(148)) : implicitWidth
        // Beside them it leaves the cards to be seen, with just room for a message of two lines.
        height: Math.min(floor - (isBesideKeys ? Math.round(root.height * 0.44) : ceiling), implicitHeight)
    }
    Repeater {
        model: root.host.hints // qmllint disable type
        ViewSkin {
            required property PlayerTip modelData
            readonly property PlayerTipSkin skin: item as PlayerTipSkin
            // The own hint's place is also that of the offered moves and the dialogs.
            readonly property bool isInTheWay: modelData.styleName === "tipAbove" && root.isAsking
            readonly property bool isBesideArrows: root.host.gameIsActive && modelData.styleName === (root.barIsLeft ? "tipRight" : "tipLeft")
            readonly property bool isAboveChat: root.host.gameIsActive
                                                && (root.barIsLeft ? modelData.styleName === "tipLeft" && modelData.positionX > chat.x
                                                                   : modelData.styleName === "tipRight" && modelData.positionX < chat.x + chat.width)
            anchors.fill: parent
            view: modelData
            onSkinChanged: {
                if (!skin)
                    return
                skin.stepsAside = Qt.binding(() => isInTheWay)
                // A large screen has room above the question, also when that asks for a count of tiles.
                skin.rightEnd = Qt.binding(() => root.host.hasCommonQuestion && !Ui.isRoomy ? root.askingFrom
                                            : isBesideArrows && !root.barIsLeft ? arrows.x : root.width)
                skin.leftEnd = Qt.binding(() => isBesideArrows && root.barIsLeft ? arrows.x + arrows.width : 0)
                // The chat stands before the seat at the other side.
                skin.lowerEnd = Qt.binding(() => isAboveChat ? chat.y
                                            : root.host.hasCommonQuestion && Ui.isRoomy && modelData.styleName === "tipLeft" ? root.height * 0.42
                                            : root.height)
            }
        }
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
        // Seen from another seat, the melds opposite reach into that corner.
        visible: root.host.showAvInfo && (root.host.gameIsActive || !root.host.isSeenFromOtherSeat)
        // Its opened card lies over all that stands along the upper rim.
        z: root.host.iginfo.isOpened ? 1 : 0
        // At the other corner lie tiles that can be tapped.
        x: leftMenu.x + leftMenu.width + Hud.gap
        y: Hud.u(1)
    }
    ViewSkin {
        id: leftMenu
        objectName: "leftMenu"
        x: Ui.sideInset
        view: root.host.leftMenu
        // In a narrow window its options reach over the menu in the other corner.
        z: root.host.leftMenu.isOut ? 1 : 0
        visible: root.host.isMyGame
        readonly property DMenuSkin skin: item as DMenuSkin
        onSkinChanged: {
            if (!skin)
                return
            skin.reach = Qt.binding(() => Hud.gap - leftMenu.x + Math.max(iginfo.x + iginfo.width, root.barIsLeft ? 0 : igavs.x + igavs.width))
            // Beside the turn panel, or half a phone would have no room for the words.
            skin.lowerRow = Qt.binding(() => {
                const from = root.barIsLeft ? Ui.sideInset : igavs.x + igavs.width + Hud.gap
                const to = root.barIsLeft ? igavs.x - Hud.gap : root.width - Ui.sideInset
                return to - from < Theme.u(300) ? Qt.rect(leftMenu.width, 0, leftMenu.skin.room - leftMenu.width, 0)
                                                : Qt.rect(from - leftMenu.x, root.panelsTop, to - from, 0)
            })
            skin.tellsChoice = Qt.binding(() => root.host.gameIsActive && !root.host.hasChoiceOpen && !root.host.isNamingJoker && !root.host.iginfo.isOpened)
        }
    }
    DMButton {
        objectName: "btnLeave"
        x: Ui.sideInset
        // Who doesn't play has no claims to pass, and gets the way out in that corner.
        visible: !root.host.isMyGame
        position: "TopLeft"
        icon: "rlm_leave"
        onClicked: root.host.leave()
    }
    ViewSkin {
        id: rightMenu
        objectName: "rightMenu"
        x: root.width - Ui.sideInset - width
        view: root.host.rightMenu
        visible: root.host.isMyGame
        readonly property DMenuSkin skin: item as DMenuSkin
        onSkinChanged: if (skin) skin.reach = Qt.binding(() => Hud.gap + rightMenu.x + rightMenu.width - Math.min(rightMenu.x, root.barIsLeft ? igavs.x : root.freeRight))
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
            const at = mapToItem(null, mouse.x, mouse.y)
            if (!chat.skin || !chat.skin.isTouched(at))
                keys.forceActiveFocus()
            Touches.pressed(at)
        }
        PointHandler {
            id: finger
            acceptedDevices: PointerDevice.TouchScreen | PointerDevice.Stylus
        }
    }
}
