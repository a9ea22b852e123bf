import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

Item {
    id: root
    required property TournamentsList host

    ScreenBar {
        id: bar
        title: Ui.isRoomy ? Ui.texts.value("Lobby.MainTabs.Caption.104") : ""
        onBack: root.host.act(root.host.BACK)

        Repeater {
            model: root.host.tabs
            PushButton {
                required property var modelData
                objectName: "tourTab" + modelData.data
                width: Math.min(Theme.u(140), (root.width - Theme.touch - Theme.s2) / 5 - Theme.s1)
                sidePadding: Theme.s2
                textSize: Theme.u(14)
                primary: modelData.data === root.host.selectedTab
                text: modelData.label
                onClicked: root.host.chooseTab(modelData.data)
            }
        }
    }
    Item {
        anchors.fill: parent
        anchors.margins: Theme.s2
        anchors.topMargin: bar.height
        anchors.bottomMargin: 0

        ListView {
            anchors.fill: parent
            clip: true
            spacing: Theme.s1
            bottomMargin: Theme.s2
            model: root.host.count
            delegate: TournamentDataRendererSkin {
                required property int index
                width: ListView.view.width
                host: root.host.row(index)
                startsWhenFull: root.host.state === "SitNGo"
            }
        }
        ListStatus {
            listState: root.host.listState
            emptyText: Ui.texts.value(root.host.selectedTab === 4 ? "Lobby.MainTabs.Tournaments.NoneOfMine"
                                                                  : "Lobby.MainTabs.Tournaments.None")
            onRetry: root.host.refresh()
        }
    }
}
