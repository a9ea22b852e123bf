import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// On a tablet the rule variants stand beside the tables all the time.
Item {
    id: root
    required property GamesList host

    GamesListBar {
        id: bar
        width: parent.width
        host: root.host
        onRulesClicked: rules.active = true
    }
    Rectangle {
        id: types
        anchors.top: bar.bottom
        anchors.bottom: parent.bottom
        anchors.bottomMargin: Theme.s2
        x: Theme.s2
        width: visible ? Theme.u(220) : 0
        visible: root.host.hasMultipleGameTypes
        radius: Theme.radius
        color: Theme.feltDark

        function report() {
            const at = mapToItem(null, 0, 0)
            if (root.host)
                root.host.typesPlace = Qt.rect(at.x, at.y, width, Math.min(height, typesList.contentHeight))
        }
        onHeightChanged: report()

        GameTypeList {
            id: typesList
            anchors.fill: parent
            anchors.margins: Theme.s1
            host: root.host
            explained: true
            onContentHeightChanged: types.report()
        }
        SoftEdge { of: typesList; radius: Theme.radius }
    }
    GamesListBody {
        anchors.fill: parent
        anchors.topMargin: bar.height
        anchors.leftMargin: types.width + 2 * Theme.s2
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
