import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// What of the results doesn't stand on the table: its buttons and some notes. All other touches reach the boards,
// or the table while the boards have stepped aside.
Item {
    id: root
    required property EndGamePopup host
    // In a square window the table leaves a strip for the buttons along the lower edge.
    readonly property bool isSquare: width < 1.5 * height
    readonly property real gap: Hud.u(2)

    objectName: "results"
    implicitWidth: Window.width
    implicitHeight: Window.height

    // Each has a place of its own, so none moves under the finger when another one comes or goes.
    // Place 1 is that of the chat during the deal, where a thumb goes by habit: nothing there spends an item.
    component Choice: PushButton {
        required property int place
        x: root.gap + Ui.sideInset + (root.isSquare ? place * (width + root.gap) : 0)
        // Above the chat's button. At the right they would cover the points of the combinations.
        y: root.isSquare ? root.height - height
                         : Math.round(root.height * 0.815) - Hud.touch - (place + 1) * (height + root.gap)
        width: root.isSquare ? Hud.lowKey : Hud.sideKey
        height: root.isSquare ? Theme.touch : Math.max(Hud.touch, Theme.touch)
        sidePadding: Hud.u(10)
        textSize: Hud.textS
        opacity: visible ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: 500; easing.type: Easing.OutQuad } }
    }
    component GameItem: Choice {
        id: item
        required property string name
        property alias glyph: icon.text
        property alias label: words.text
        cornerRadius: Hud.radius
        onClicked: root.host.gameItems.use(name)
        HudPanel {
            anchors.fill: parent
            color: item.pressed ? Hud.glassPressed : Hud.glass
            enabled: false
            // Above its words where the button is narrow, else before them.
            FALabel {
                id: icon
                x: root.isSquare ? Hud.u(6) : (parent.width - width) / 2
                y: root.isSquare ? (parent.height - height) / 2 : Hud.u(4)
                ink: Theme.accent
                font.pixelSize: Hud.textM
            }
            HudText {
                id: words
                anchors.fill: parent
                anchors.leftMargin: Hud.u(root.isSquare ? 28 : 4)
                anchors.rightMargin: Hud.u(4)
                anchors.topMargin: root.isSquare ? 0 : icon.y + icon.height
                anchors.bottomMargin: root.isSquare ? 0 : Hud.u(3)
                horizontalAlignment: root.isSquare ? Text.AlignLeft : Text.AlignHCenter
                verticalAlignment: Text.AlignVCenter
                wrapMode: Text.WordWrap
                lineHeight: 0.85
                font.pixelSize: Hud.u(11)
                fontSizeMode: Text.Fit
                minimumPixelSize: Hud.textXS
            }
        }
    }

    Choice {
        objectName: "btnCloseResults"
        place: 1
        visible: root.host.showsClose || root.host.isFolded
        text: Ui.texts.value(root.host.isFolded ? "Game.EndGame.Results" : "UI.Words.Close")
        onClicked: root.host.act(root.host.ON_CLOSE)
    }
    // None of these three is there beside another, nor during a coffee break, whose clock is that tall. The first two
    // stand on the table, too, as long as the boards do.
    Choice {
        objectName: "btnPlayAgain"
        place: 2
        visible: root.host.cPlayAgain.visible && root.host.isFolded
        primary: true
        text: Ui.texts.value("UI.Words.PlayAgain")
        onClicked: root.host.act(root.host.PLAY_AGAIN)
    }
    Choice {
        objectName: "btnTourResults"
        place: 2
        visible: root.host.gTourResults.visible && root.host.isFolded
        primary: true
        text: Ui.texts.value("Game.EndGame.Standings")
        onClicked: root.host.act(root.host.VIEW_TOUR_RESULTS)
    }
    GameItem {
        objectName: "btnCoffeeBreak"
        place: 2
        visible: root.host.gameItems.isVisibleGameItems && root.host.gameItems.isVisibleCoffeeBreak
        name: "CoffeeBreak"
        glyph: Chars.coffee
        label: Ui.texts.value("Enum.GameItems.1")
    }
    GameItem {
        objectName: "btnOpenWall"
        place: 0
        visible: root.host.gameItems.isVisibleGameItems && root.host.gameItems.isVisibleOpenWall
        name: "OpenWall"
        glyph: Chars.eye
        label: Ui.texts.value("Enum.GameItems.4")
    }

    // Behind all cards, beside that of the player opposite.
    HudPanel {
        objectName: "tourOutcome"
        visible: root.host.showsClose && !root.host.isFolded && root.host.tourWinners.length > 0
        // In half a phone's window it needs the room before that, or the menu would cover it.
        x: Math.min(root.width * 0.6, root.width - Ui.sideInset - Hud.touch - Hud.gap - width)
        y: root.isSquare && !Ui.isRoomy ? root.gap : Math.max(root.gap, root.height * 0.115 - height / 2)
        width: outcome.x + outcome.width + Hud.u(8)
        height: outcome.height + 2 * Hud.gap
        border.color: Theme.accent
        FALabel {
            id: trophy
            x: Hud.u(8)
            anchors.verticalCenter: parent.verticalCenter
            text: "\uf091"
            ink: Theme.accent
            font.pixelSize: Hud.u(20)
        }
        HudText {
            id: outcome
            readonly property string all: root.host.tourWinners.join(", ") // qmllint disable type
            readonly property bool hasSeveral: root.host.tourWinners.length > 1
            // How many of the winners aren't named, for lack of room.
            property int others: 0
            readonly property string names: others === 0 ? all
                : Ui.texts.value("Game.EndGame.TourWinnersMore").replace("%%count%%", others)
                    .replace("%%names%%", () => root.host.tourWinners.slice(0, -others).join(", ")) // qmllint disable type
            readonly property real room: Math.max(root.width * 0.26, Hud.u(115)) - x
            function nameFewer() {
                if (truncated && others < root.host.tourWinners.length - 1)
                    ++others
            }
            function nameAll() {
                others = 0
                Qt.callLater(nameFewer) // qmllint disable type
            }
            onAllChanged: nameAll()
            onRoomChanged: nameAll()
            onTextChanged: Qt.callLater(nameFewer) // qmllint disable type
            anchors.verticalCenter: parent.verticalCenter
            x: trophy.x + trophy.width + Hud.u(6)
            width: Math.min(implicitWidth, room)
            wrapMode: Text.Wrap
            elide: Text.ElideRight
            // Several names get smaller letters.
            maximumLineCount: hasSeveral ? 4 : 3
            lineHeight: hasSeveral ? 0.85 : 1
            font.pixelSize: hasSeveral ? Hud.textXS : Hud.textS
            font.weight: Font.DemiBold
            text: !root.host.imTourWinner ? Ui.texts.value("Game.EndGame.TourWinners").replace("%%names%%", () => names)
                : Ui.texts.value("Game.EndGame.TourWon") + (root.host.tourWinners.length > 1 ? "\n" + names : "")
        }
    }
    Column {
        anchors.right: parent.right
        anchors.bottom: parent.bottom
        anchors.margins: root.gap
        anchors.rightMargin: root.gap + Ui.sideInset
        spacing: Hud.u(1)
        ViewSkin {
            anchors.right: parent.right
            view: root.host.seatTimer
        }
        HudPanel {
            anchors.right: parent.right
            visible: root.host.isVisibleRewardPoints && reward.text !== ""
            width: reward.width + Hud.u(20)
            height: Hud.u(15)
            HudText {
                id: reward
                anchors.centerIn: parent
                font.pixelSize: Hud.u(11)
                text: root.host.rewardString
            }
        }
    }
}
