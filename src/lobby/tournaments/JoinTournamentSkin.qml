import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// The tournament's settings at the left, the tables of the chosen round at the right.
Item {
    id: root
    required property JoinTournamentSimple host

    component Fact: Item {
        property alias label: label.text
        default property alias value: value.data
        width: parent.width
        height: Math.max(label.height, value.height)
        TextLine {
            id: label
            anchors.verticalCenter: parent.verticalCenter
            width: value.x - Theme.s1
            color: Theme.inkSoft
            font.pixelSize: Theme.u(13)
        }
        Row {
            id: value
            anchors.right: parent.right
        }
    }

    ScreenBar {
        id: bar
        title: root.host.title
        onBack: root.host.act(root.host.BACK)

        Chooser {
            objectName: "cbtnRoundsList"
            visible: root.host.roundsList.length > 1
            overlay: root
            entries: root.host.roundsList
            currentIndex: root.host.selectedRoundIndex
            onChosen: entry => root.host.setSelectedRound(entry)
        }
    }
    Rectangle {
        id: details
        x: Theme.s2
        y: bar.height
        width: visible ? Math.min(Theme.u(340), root.width * 0.45) : 0
        height: Math.min(root.height - y - Theme.s2, form.height + 2 * Theme.s3)
        visible: root.host.facts.length > 0
        radius: Theme.radius
        color: Theme.panel

        Flickable {
            id: facts
            anchors.fill: parent
            clip: true
            contentHeight: form.height + 2 * Theme.s3
            boundsBehavior: Flickable.StopAtBounds

            Column {
                id: form
                x: Theme.s3
                y: Theme.s3
                width: details.width - 2 * Theme.s3
                spacing: Ui.isRoomy ? Theme.s2 : Theme.u(2)

                TextLine {
                    width: parent.width
                    wrapMode: Text.Wrap
                    text: root.host.kindText
                    font.weight: Font.Bold
                }
                // On a phone the end of the card is out of sight, and the tables have no button that says it.
                MarkupText {
                    width: parent.width
                    bottomPadding: Theme.s1
                    wrapMode: Text.Wrap
                    markup: root.host.notes
                    color: Theme.inkSoft
                    linkColor: Theme.accentText
                    font.pixelSize: Theme.u(13)
                    onLinkActivated: link => root.host.linkClicked(link)
                }
                Fact {
                    objectName: "startTimerBox"
                    visible: root.host.tourStartCountdown !== ""
                    label: Ui.texts.value("UI.Words.StartsIn")
                    TextLine { text: root.host.tourStartCountdown; color: Theme.accentText; font.weight: Font.Bold }
                }
                Fact {
                    label: Ui.texts.value("UI.Words.EntryFee")
                    TourFee { fees: root.host.fees }
                }
                Fact {
                    label: Ui.texts.value("Lobby.MainTabs.Tournaments.PrizeFund")
                    TourFee { fees: root.host.fees; isPrize: true }
                }
                Repeater {
                    model: root.host.facts
                    Fact {
                        id: fact
                        required property var modelData
                        label: modelData.label
                        TextLine { text: fact.modelData.value; font.weight: Font.DemiBold }
                    }
                }
            }
        }
        SoftEdge { of: facts; ground: Theme.panel; radius: Theme.radius }
    }
    Item {
        anchors.fill: parent
        anchors.topMargin: bar.height
        anchors.leftMargin: details.width + 2 * Theme.s2
        anchors.rightMargin: Theme.s2

        TextLine {
            id: counts
            width: parent.width
            visible: root.host.numOfTablesTotal > 0
            text: Ui.texts.value("Lobby.MainTabs.JoinTournament.TableCounts").replace("%%waiting%%", root.host.numOfEmpty)
                    .replace("%%playing%%", root.host.numOfPlaying).replace("%%finished%%", root.host.numOfFinished)
            color: Theme.ivorySoft
            font.pixelSize: Theme.u(13)
        }
        ListView {
            id: tables
            anchors.fill: parent
            anchors.topMargin: counts.height + Theme.s1
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            spacing: Theme.s1
            bottomMargin: Theme.s2
            model: root.host.rows
            delegate: TourGameDataRendererSkin {
                required property TourGameDataRenderer row
                required property int index
                objectName: "tourTable" + index
                width: ListView.view.width
                host: row
                awaited: host.subject === root.host.awaitedTable
            }
        }
        SoftEdge { of: tables }
        ListStatus {
            listState: root.host.listState
            emptyText: Ui.texts.value("Lobby.MainTabs.JoinTournament.NoTables")
            onRetry: root.host.retry()
        }
    }
}
