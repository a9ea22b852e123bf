import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

Item {
    id: root
    required property TournamentsList host

    // The buttons of the rows.
    Binding { target: root.host; property: "edgeWidth"; value: Theme.s2 + Theme.s3 + Theme.u(112) }
    ScreenBar {
        id: bar
        title: Ui.isRoomy ? Ui.texts.value("Lobby.MainTabs.Caption.104") : ""
        onBack: root.host.act(root.host.BACK)

        CaptionSize {
            id: tabSize
            readonly property real padding: Theme.s3
            inRow: true
            least: Theme.touch - padding
            captions: Array.from(root.host.tabs).map(tab => tab.label)
            room: Math.min(Theme.u(620), root.width - Theme.touch - Theme.s3) - tabSize.captions.length * (padding + Theme.s1)
            largest: Theme.u(14)
        }
        Repeater {
            model: root.host.tabs
            PushButton {
                required property var modelData
                required property int index
                objectName: "tourTab" + modelData.data
                width: tabSize.share(index) + tabSize.padding
                sidePadding: Theme.s1
                textSize: tabSize.size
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
            id: list
            objectName: "tournaments"
            anchors.fill: parent
            visible: root.host.listState === "full"
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            spacing: Theme.s1
            bottomMargin: Theme.s2
            model: root.host.rows
            delegate: TournamentDataRendererSkin {
                required property TournamentDataRenderer row
                width: ListView.view.width
                host: row
            }
        }
        SoftEdge { of: list }
        ListStatus {
            listState: root.host.listState
            emptyText: Ui.texts.value(root.host.selectedTab === 4 ? "Lobby.MainTabs.Tournaments.NoneOfMine"
                                                                  : "Lobby.MainTabs.Tournaments.None")
            onRetry: root.host.refresh()
        }
    }
}
