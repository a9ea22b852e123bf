import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

RowCard {
    id: root
    required property TournamentDataRenderer host
    // A Sit & Go starts when it is full.
    readonly property bool showsStart: !host.isSitAndGo && host.startTime !== ""

    component Cell: Column {
        property alias heading: heading.text
        width: parent.width / 4
        TextLine {
            id: heading
            width: parent.width - Theme.s1
            color: Theme.inkSoft
            font.pixelSize: Theme.textS
        }
    }

    height: content.height + 2 * Theme.s2
    marked: host.actionType === "unregister"
    // A fee is paid and a place given up by the button alone, not by a finger that slides over the list.
    takesTaps: host.actionType !== "register" && host.actionType !== "unregister"
    onTapped: host.tapped()

    Column {
        id: content
        x: Theme.s3
        y: Theme.s2
        width: action.x - x - Theme.s2
        spacing: Theme.s1

        Row {
            width: parent.width
            spacing: Theme.s2
            TextLine {
                id: name
                width: Math.min(implicitWidth, parent.width * 0.6)
                text: root.host.tourName
                font.pixelSize: Theme.textL
                font.weight: Font.Bold
            }
            TextLine {
                anchors.baseline: name.baseline
                width: parent.width - name.width - parent.spacing
                text: root.host.summary
                color: Theme.inkSoft
                font.pixelSize: Theme.textS
            }
        }
        Row {
            width: parent.width
            Cell {
                heading: Ui.texts.value(root.showsStart ? "UI.Words.StartsIn" : "Lobby.CreateGame.Round")
                TextLine { text: root.showsStart ? root.host.startTime : root.host.roundsText; font.weight: Font.DemiBold }
            }
            Cell {
                heading: Ui.texts.value("UI.Words.EntryFee")
                TourFee { fees: root.host.fees; room: parent.width - Theme.s2 }
            }
            Cell {
                heading: Ui.texts.value("Lobby.MainTabs.Tournaments.PrizeFund")
                TourFee { fees: root.host.fees; isPrize: true; room: parent.width - Theme.s2 }
            }
            Cell {
                heading: Ui.texts.value("UI.Words.Players")
                TextLine { text: root.host.playersText; font.weight: Font.DemiBold }
            }
        }
    }
    PushButton {
        id: action
        objectName: root.host.actionType + " " + root.host.tourName
        anchors.right: parent.right
        anchors.rightMargin: Theme.s3
        anchors.verticalCenter: parent.verticalCenter
        width: Theme.u(112)
        visible: text !== ""
        primary: root.host.actionType === "join" || root.host.actionType === "register"
        text: root.host.buttonText
        busy: root.host.isWaiting
        onClicked: root.host.tapped()
    }
}
