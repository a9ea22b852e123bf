import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// What of the results doesn't stand on the table: notes under the hand, items and buttons at the left edge. All
// other touches reach the boards.
Item {
    id: root
    required property EndGamePopup host

    objectName: "results"
    implicitWidth: Window.width
    implicitHeight: Window.height

    component Choice: PushButton {
        width: parent ? parent.width : 0
        height: Hud.touch
        sidePadding: Hud.gap
        textSize: Hud.textS
        opacity: visible ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: 500; easing.type: Easing.OutQuad } }
    }

    Column {
        anchors.right: parent.right
        anchors.bottom: parent.bottom
        anchors.margins: Hud.u(2)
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
    Column {
        id: buttons
        // Above the chat's button. At the right they would cover the points of the combinations.
        x: Hud.u(2)
        y: Math.round(root.height * 0.815) - Hud.touch - height
        width: Hud.u(70)
        spacing: Hud.u(2)
        // The buttons come later, and above the items, which stay under the finger.
        Choice {
            objectName: "btnCloseResults"
            visible: root.host.showsClose
            text: Ui.texts.value("UI.Words.Close")
            onClicked: root.host.act(root.host.ON_CLOSE)
        }
        Choice {
            objectName: "btnPlayAgain"
            visible: root.host.cPlayAgain.visible
            primary: true
            text: Ui.texts.value("UI.Words.PlayAgain")
            onClicked: root.host.act(root.host.PLAY_AGAIN)
        }
        Choice {
            objectName: "btnTourResults"
            visible: root.host.gTourResults.visible
            primary: true
            text: Ui.texts.value("Game.EndGame.Standings")
            onClicked: root.host.act(root.host.VIEW_TOUR_RESULTS)
        }
        InGameItemsSkin {
            width: buttons.width
            host: root.host.gameItems
        }
    }
}
