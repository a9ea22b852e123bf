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

        PushButton {
            id: cbtnGameTypes
            objectName: "cbtnGameTypes"
            anchors.verticalCenter: parent.verticalCenter
            width: Theme.u(148)
            visible: root.host.hasMultipleGameTypes
            text: "▾  " + root.host.selectedGameTypeLabel
            onClicked: root.host.typesOpen = !root.host.typesOpen
        }
    }
    GamesListBody {
        anchors.fill: parent
        anchors.topMargin: bar.height
        anchors.leftMargin: Theme.s2
        anchors.rightMargin: Theme.s2
        host: root.host
    }
    MouseArea {
        // The bar answers the first touch, the tables don't: nobody sits down by closing the list.
        anchors.fill: parent
        anchors.topMargin: bar.height
        visible: root.host.typesOpen
        onClicked: root.host.typesOpen = false
        OpenPart { active: root.host.typesOpen; onOpenChanged: if (!isOpen) root.host.typesOpen = false }
    }
    Rectangle {
        id: callout
        objectName: "typesCallout"
        x: bar.extrasX
        readonly property real wanted: typesList.contentHeight + 2 * Theme.s1
        // A low screen lets it begin a little higher, so that no type is cut off.
        y: Math.max(bar.height - Theme.s3, Math.min(bar.height, root.height - wanted - Theme.s1))
        width: Theme.u(180)
        height: Math.min(wanted, root.height - y - Theme.s1)
        radius: Theme.radius
        color: Theme.feltDark
        border.color: Theme.accentDark
        border.width: Math.max(1, Theme.u(1))
        visible: root.host.typesOpen

        function report() {
            const at = mapToItem(null, 0, 0)
            if (root.host)
                root.host.typesPlace = Qt.rect(at.x, at.y, width, height)
        }
        onVisibleChanged: report()
        onHeightChanged: report()

        GameTypeList {
            id: typesList
            anchors.fill: parent
            anchors.margins: Theme.s1
            host: root.host
        }
    }
    Loader {
        id: rules
        anchors.fill: parent
        active: false
        sourceComponent: GameRules { onRemoveRules: rules.active = false }
    }
}
