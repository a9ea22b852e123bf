import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

Item {
    id: root
    required property GamesList host

    GamesListBar {
        id: bar
        width: parent.width
        host: root.host
        onRulesClicked: rules.active = true

        Chooser {
            id: cbtnGameTypes
            objectName: "cbtnGameTypes"
            anchors.verticalCenter: parent.verticalCenter
            width: Theme.u(156)
            visible: root.host.hasMultipleGameTypes
            overlay: root
            entries: root.host.gameTypes
            current: root.host.selectedType
            listName: "typesList"
            rowName: "gameType"
            rowKey: "data"
            onPlaceChanged: root.host.typesPlace = place
            onOpenChanged: root.host.typesOpen = open
            onChosen: entry => root.host.typeSelected(entry)
        }
    }
    Connections {
        target: root.host
        function onTypesOpenChanged() { cbtnGameTypes.open = root.host.typesOpen }
    }
    GamesListBody {
        anchors.fill: parent
        anchors.topMargin: bar.height
        anchors.leftMargin: Theme.s2
        anchors.rightMargin: Theme.s2
        host: root.host
    }
    Loader {
        id: rules
        anchors { fill: parent; leftMargin: -Ui.sideInset; rightMargin: -Ui.sideInset }
        active: false
        sourceComponent: GameRules { onRemoveRules: rules.active = false }
    }
}
