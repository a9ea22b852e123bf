import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// Who is there on the left, the rules on the right, and below them what happens next. The corners of the screen
// stay free for the game screen's own buttons.
Item {
    id: root
    required property WaitingGame host
    readonly property real pad: Ui.isRoomy ? Theme.s6 : Theme.s3
    readonly property real rowHeight: Theme.u(Ui.isRoomy ? 56 : 44)
    readonly property real rowGap: Ui.isRoomy ? Theme.s2 : Theme.u(2)
    property point pressedAt

    implicitWidth: Math.min(Theme.u(Ui.isRoomy ? 640 : 520), 0.9 * Window.width, Window.width - 2 * Theme.u(52))
    implicitHeight: footer.y + footer.height + pad

    PanelFrame { anchors.fill: parent }
    MouseArea { anchors.fill: parent }

    TextLine {
        id: title
        objectName: "waitingTitle"
        x: root.pad
        y: root.pad - Theme.s1
        readonly property real room: root.width - 2 * root.pad
        width: Math.min(implicitWidth, Math.max(room * 0.55, room - heading.implicitWidth - Theme.s3))
        text: root.host.gameModel ? root.host.gameModel.name : ""
        font.pixelSize: Ui.isRoomy ? Theme.textXL : Theme.textL
        font.weight: Font.Bold
    }
    TextLine {
        id: heading
        anchors { left: title.right; right: parent.right; baseline: title.baseline }
        anchors { leftMargin: Theme.s3; rightMargin: root.pad }
        horizontalAlignment: Text.AlignRight
        text: root.host.heading
        color: Theme.accentText
        font.weight: Font.DemiBold
    }

    Flickable {
        id: users
        // A part of the fourth row shows that there are more.
        readonly property real step: root.rowHeight * (present.count > 4 ? 1.12 : 1) + root.rowGap
        x: root.pad
        y: title.y + title.height + root.pad / 2
        width: (root.width - 3 * root.pad) * 0.5
        height: 4 * root.rowHeight + 3 * root.rowGap
        contentHeight: rows.height
        interactive: contentHeight > height
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        Column {
            id: rows
            spacing: root.rowGap
            Repeater {
                id: present
                model: root.host.gridDP // qmllint disable type
                // Of a crowd only those in sight are drawn, and have their pictures fetched.
                Loader {
                    id: row
                    required property var modelData
                    required property int index
                    readonly property real place: index * users.step
                    objectName: "waitingUser" + index
                    width: users.width
                    height: users.step - root.rowGap
                    active: place < users.contentY + users.height && place + height > users.contentY
                    sourceComponent: PlayerWaitingSkin {
                        host: row.modelData
                        onTapped: at => {
                            root.pressedAt = row.mapToItem(root, at.x, at.y)
                            root.host.userSelected(row.index)
                        }
                    }
                }
            }
            Repeater {
                model: Math.max(0, Math.min(root.host.freeSeats, 4 - present.count))
                Rectangle {
                    width: users.width
                    height: root.rowHeight
                    radius: Theme.radius
                    color: "transparent"
                    border { width: Math.max(1, Theme.u(0.75)); color: Theme.panelLine }
                    TextLine { anchors.centerIn: parent; text: Ui.texts.value("Game.Waiting.FreeSeat"); color: Theme.inkSoft }
                }
            }
        }
    }
    SoftEdge { of: users; ground: Theme.panel }
    BusyMark { anchors.centerIn: users; running: root.host.freeSeats < 0; ink: Theme.inkSoft }

    Column {
        id: facts
        anchors { left: users.right; right: parent.right; margins: root.pad }
        y: users.y
        Repeater {
            model: root.host.facts
            Item {
                id: fact
                required property var modelData
                readonly property bool isAmount: modelData.amount !== undefined
                readonly property real textSize: Ui.isRoomy ? Theme.textM : Theme.u(13)
                width: facts.width
                height: users.height / 8
                TextLine {
                    anchors { left: parent.left; right: value.left; rightMargin: Theme.s1; verticalCenter: parent.verticalCenter }
                    text: fact.modelData.label
                    color: Theme.inkSoft
                    font.pixelSize: fact.textSize
                }
                Row {
                    id: value
                    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                    TextLine {
                        visible: !fact.isAmount
                        text: fact.modelData.value ?? ""
                        font.pixelSize: fact.textSize
                        font.weight: Font.DemiBold
                    }
                    FeeFieldSkin {
                        visible: fact.isAmount
                        host: FeeField { currencyType: fact.modelData.currency ?? 0; value: fact.modelData.amount ?? 0 }
                        textSize: fact.textSize
                        weight: Font.DemiBold
                    }
                }
            }
        }
    }

    Item {
        id: footer
        readonly property bool asks: root.host.showJoinAsSpectatorConfirmation
        x: root.pad
        y: users.y + users.height + root.pad * 2 / 3
        width: root.width - 2 * root.pad
        height: Theme.touch
        TextLine {
            id: countdown
            objectName: "startTimerBox"
            anchors { left: parent.left; right: buttons.left; rightMargin: Theme.s3 }
            height: visible ? parent.height * (warnBox.text === "" ? 1 : 0.4) : 0
            visible: root.host.tourStartCountdown !== "" && !root.host.startsWhenFull && !footer.asks
            verticalAlignment: Text.AlignVCenter
            fontSizeMode: Text.Fit
            minimumPixelSize: Theme.u(10)
            text: Ui.texts.value("UI.Words.StartsIn") + " " + root.host.tourStartCountdown
            font.pixelSize: Ui.isRoomy ? Theme.textL : Theme.textM
            font.weight: Font.Bold
        }
        TextLine {
            id: warnBox
            objectName: "warnBox"
            anchors { left: countdown.left; right: countdown.right; top: countdown.bottom; bottom: parent.bottom }
            verticalAlignment: Text.AlignVCenter
            wrapMode: Text.Wrap
            fontSizeMode: Text.Fit
            minimumPixelSize: Theme.u(10)
            font.pixelSize: Ui.isRoomy ? Theme.textM : Theme.u(13)
            color: footer.asks || root.host.notice !== "" ? Theme.accentText : Theme.inkSoft
            // Its sentences run on where one doesn't fit into a line, or they would take four.
            readonly property string notice: root.host.notice.split("\n").every(line => letters.advanceWidth(line) <= width) // qmllint disable type
                ? root.host.notice : root.host.notice.replace("。\n", "。").replace("\n", " ")
            text: footer.asks ? Ui.texts.value("Game.Waiting.AskWatch")
                : notice !== "" ? notice
                : root.host.freeSeats > 0 ? Ui.texts.value("Enum.GameState.20") : ""
        }
        FontMetrics { id: letters; font: warnBox.font }
        Row {
            id: buttons
            anchors.right: parent.right
            spacing: Theme.s2
            // A button that comes pushes the others aside, and may get a tap that was meant for them.
            onPositioningComplete: root.host.arrive()
            PushButton {
                objectName: "btnInvite"
                visible: root.host.canInvite && !footer.asks
                text: Ui.texts.value("UI.Words.Invite")
                onClicked: root.host.act(root.host.INVITE)
            }
            JoinButton {
                id: btnTakePlace
                objectName: "btnTakePlace"
                visible: (root.host.takePlaceButtonEnabled || busy) && !footer.asks
                primary: true
                text: Ui.texts.value("UI.Words.TakeSeat")
                onClicked: root.host.act(root.host.TAKE_PLACE)
            }
            PushButton {
                objectName: "btnRequest"
                visible: root.host.btnRequestEnabled && !footer.asks
                primary: true
                text: Ui.texts.value("Game.Waiting.AskSeat")
                onClicked: root.host.act(root.host.REQUEST)
            }
            PushButton {
                objectName: "btnStartGame"
                visible: root.host.kind === "normal" && !btnTakePlace.visible && !root.host.btnRequestEnabled && !footer.asks
                enabled: root.host.startButtonEnabled
                primary: true
                text: Ui.texts.value("UI.Words.StartGame")
                onClicked: root.host.act(root.host.START)
            }
            PushButton {
                objectName: "jasCancel"
                visible: footer.asks
                text: Ui.texts.value("UI.Words.Leave")
                onClicked: root.host.act(root.host.JAS_CANCEL)
            }
            PushButton {
                objectName: "jasJoin"
                visible: footer.asks
                primary: true
                text: Ui.texts.value("UI.Words.Watch")
                onClicked: root.host.act(root.host.JAS_JOIN)
            }
        }
    }

    MouseArea {
        anchors.fill: parent
        visible: entries.count > 0
        onClicked: root.host.seatMenu_Click("cancel")
        readonly property OpenPart host: OpenPart { active: entries.count > 0; onOpenChanged: if (!isOpen) root.host.seatMenu_Click("cancel") }
        PanelFrame {
            objectName: "actMenu"
            x: Math.min(root.pressedAt.x, root.width - width)
            y: Math.max(0, Math.min(root.pressedAt.y, root.height - height))
            width: Theme.u(220)
            height: menu.height
            color: Theme.ivory
            // The winds stand two by two, or the last entry would be out of a small screen.
            Flow {
                id: menu
                width: parent.width
                TextLine {
                    visible: text !== ""
                    width: parent.width
                    topPadding: Theme.s2
                    leftPadding: Theme.s3
                    rightPadding: Theme.s3
                    wrapMode: Text.Wrap
                    text: root.host.menuHeading
                    font.weight: Font.Bold
                }
                Repeater {
                    id: entries
                    model: root.host.actMenu
                    SeatMenuItemRenderer {
                        required property var modelData
                        objectName: "seatMenu_" + modelData.data
                        width: menu.width / (modelData.data.length === 1 ? 2 : 1)
                        text: modelData.label
                        onClicked: root.host.seatMenu_Click(modelData.data)
                    }
                }
            }
        }
    }
}
