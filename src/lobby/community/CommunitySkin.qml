import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

Item {
    id: root
    required property Community host

    ScreenBar {
        id: bar
        // On a phone the lists' headings share its line.
        title: Ui.isRoomy ? Ui.texts.value("Lobby.MainTabs.Caption.105") : ""
        onBack: root.host.act(root.host.HOME_CLICK)
    }
    Row {
        id: lists
        readonly property real listWidth: root.host.showWinners ? (width - spacing) / 2 : width
        anchors.fill: parent
        anchors.margins: Theme.s2
        anchors.topMargin: Ui.isRoomy ? bar.height : Theme.s1
        anchors.leftMargin: Ui.isRoomy ? Theme.s2 : Theme.touch
        spacing: Theme.s2

        Ranking {
            objectName: "top100"
            width: lists.listWidth
            height: lists.height
            overlay: root
            heading: Ui.texts.value("Lobby.MainTabs.Community.Top100")
            soughtRow: root.host.soughtRow
            rows: root.host.top100
            listState: root.host.top100State
            entries: root.host.filterGT
            label: root.host.selectedGameTypeTop100Label
            onChosen: entry => root.host.setSelectedGameTypeTop100(entry)
            onRetry: root.host.askForTop100()
        }
        Ranking {
            objectName: "marathon"
            width: lists.listWidth
            height: lists.height
            visible: root.host.showWinners
            overlay: root
            heading: Ui.texts.value("Lobby.MainTabs.Community.Marathon")
            rows: root.host.recentWinners
            listState: root.host.marathonState
            entries: root.host.filterGT2
            label: root.host.selectedGameTypeMarathonLabel
            onChosen: entry => root.host.setSelectedGameTypeMarathon(entry)
            onRetry: root.host.askForMarathon()
        }
    }
}
