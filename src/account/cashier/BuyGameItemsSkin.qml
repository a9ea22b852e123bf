import QtQuick
import Mahjong.Controls
import Mahjong.Account

// The items in two columns; the window with the packs of one lies over them.
Item {
    id: root
    required property BuyGameItems host
    readonly property real gap: Ui.isRoomy ? Theme.s4 : Theme.u(6)

    Column {
        anchors.centerIn: parent
        width: parent.width
        spacing: root.gap
        visible: root.host.listState === "full"
        enabled: !root.host.isBusy
        opacity: root.host.isBusy || pkWindow.visible ? 0.15 : 1

        FittedLine {
            id: caption
            width: parent.width
            text: Ui.texts.value("Lobby.Cashier.BuyGameItems.Caption")
            font.pixelSize: Ui.isRoomy ? Theme.u(28) : Theme.textM
            font.weight: Font.Bold
        }
        GridView {
            id: list
            x: -root.gap / 2
            width: parent.width + root.gap
            height: Math.min(Math.ceil(count / 2) * cellHeight, root.height - caption.height - root.gap)
            cellWidth: Math.floor(width / 2)
            cellHeight: Theme.u(Ui.isRoomy ? 150 : 74)
            boundsBehavior: Flickable.StopAtBounds
            clip: true
            model: root.host.items
            delegate: Item {
                id: cell
                required property var modelData
                width: list.cellWidth
                height: list.cellHeight
                GameItemRow {
                    anchors { fill: parent; margins: root.gap / 2 }
                    item: cell.modelData
                    onTapped: root.host.tapItem(cell.modelData.id)
                }
            }
        }
    }
    ListStatus {
        listState: root.host.listState
        emptyText: Ui.texts.value("Lobby.Cashier.BuyGameItems.Empty")
        onRetry: root.host.retry()
    }
    BusyMark {
        objectName: "buying"
        anchors.centerIn: parent
        running: root.host.isBusy
        ink: Theme.accent
        font.pixelSize: Theme.textXXL
    }

    MouseArea { anchors.fill: parent; visible: pkWindow.visible }
    BgBoxSkin {
        id: pkWindow
        objectName: "pkWindow"
        anchors.centerIn: parent
        width: Math.min(parent.width, Theme.u(Ui.isRoomy ? 640 : 460))
        height: Math.min(parent.height - Theme.u(2), Theme.u(Ui.isRoomy ? 300 : 190))
        visible: root.host.pkWindowVisible
        readonly property OpenPart host: OpenPart { active: root.host.pkWindowVisible; onOpenChanged: if (!isOpen) root.host.closePacks() }

        TextLine {
            id: pkLabel
            objectName: "pkLabel"
            x: Theme.s2
            width: parent.width - x - Theme.touch
            height: Theme.u(Ui.isRoomy ? 56 : 40)
            verticalAlignment: Text.AlignVCenter
            text: root.host.pkLabel
            font.pixelSize: Ui.isRoomy ? Theme.textXL : Theme.textL
            font.weight: Font.Bold
        }
        CloseButton {
            objectName: "closePacks"
            anchors { right: parent.right; verticalCenter: pkLabel.verticalCenter }
            onClicked: root.host.closePacks()
        }
        ListView {
            id: packs
            anchors { fill: parent; margins: Theme.s1; topMargin: pkLabel.height + Theme.u(2) }
            orientation: ListView.Horizontal
            spacing: Theme.s2
            boundsBehavior: Flickable.StopAtBounds
            clip: true
            model: root.host.packages
            delegate: PackCard {
                required property var modelData
                // A part of the fourth shows that there are more.
                width: (packs.width + packs.spacing) / Math.min(3.4, Math.max(1, root.host.packages.length)) - packs.spacing
                height: packs.height
                pack: modelData
                onBought: root.host.buy(modelData.itemId, modelData.packageId)
            }
        }
    }
}
