import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// The tables themselves, or what there is to say instead of them, and the way back into a running game.
Item {
    id: root
    required property GamesList host

    // The buttons of the rows.
    Binding { target: root.host; property: "edgeWidth"; value: Theme.s2 + Theme.s1 + Theme.u(76) }
    ListView {
        id: gamesGoup
        objectName: "gamesGoup"
        anchors.fill: parent
        anchors.bottomMargin: rejoin.visible ? rejoin.height : 0
        clip: true
        model: root.host.gamesGoup
        reuseItems: true
        cacheBuffer: Theme.u(240)
        boundsBehavior: Flickable.StopAtBounds
        delegate: GameDataRendererSkin {
            required property GameDataRenderer row
            host: row
            width: ListView.view.width
            onToggled: Qt.callLater(gamesGoup.follow, index) // qmllint disable type
        }
        // Details that open below the edge come into sight.
        function follow(index) {
            const before = contentY
            forceLayout()
            positionViewAtIndex(index, ListView.Contain)
            root.host.gamesGoup.moved(contentY === before ? index + 1 : 0)
        }
    }
    SoftEdge { of: gamesGoup }
    Column {
        anchors.centerIn: gamesGoup
        width: Math.min(parent.width - 2 * Theme.s4, Theme.u(480))
        spacing: Theme.s3
        visible: root.host.listState !== "full"

        BusyMark {
            anchors.horizontalCenter: parent.horizontalCenter
            running: root.host.listState === "loading"
            ink: Theme.accent
        }
        TextLine {
            objectName: "statusMessage"
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            text: root.host.statusMessage
            color: Theme.ivory
            font.pixelSize: Theme.textL
        }
        TextLine {
            width: parent.width
            visible: root.host.listState === "empty"
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            text: Ui.texts.value(root.host.selectedMode === 3 ? "Lobby.MainTabs.Games.NoMyGamesHint"
                                                              : "Lobby.MainTabs.Games.NoGamesHint")
            color: Theme.ivorySoft
        }
        TryAgainButton {
            visible: root.host.listState === "failed"
            onClicked: root.host.act(root.host.REFRESH)
        }
    }
    Rectangle {
        id: rejoin
        // It comes over the tables' buttons.
        readonly property RowView host: RowView { subject: String(rejoin.visible) }
        objectName: "rejoinPrompt"
        anchors.bottom: parent.bottom
        width: parent.width
        height: Math.max(Theme.touch, message.implicitHeight) + Theme.s2
        radius: Theme.radius
        color: Theme.panel
        visible: root.host.showRejoinPopup

        TextLine {
            id: message
            anchors.verticalCenter: parent.verticalCenter
            x: Theme.s3
            width: answers.x - x - Theme.s2
            wrapMode: Text.Wrap
            maximumLineCount: 2
            elide: Text.ElideRight
            text: root.host.gameToReturnMessage
            font.pixelSize: Theme.u(14)
        }
        Row {
            id: answers
            anchors.verticalCenter: parent.verticalCenter
            anchors.right: parent.right
            anchors.rightMargin: Theme.s1
            spacing: Theme.s1
            JoinButton {
                objectName: "rejoinGame"
                primary: true
                text: Ui.texts.value("UI.Basic.YES")
                onClicked: root.host.act(root.host.REJOIN_GAME)
            }
            CloseButton {
                objectName: "declineRejoinGame"
                onClicked: root.host.declineRejoinGame()
            }
        }
    }
}
