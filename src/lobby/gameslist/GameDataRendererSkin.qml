import QtQuick
import Mahjong.Controls
import Mahjong.Lobby
import Mahjong.Models

// One table: its name and players, what it costs and pays, and the way in. A tap on the row opens its details.
Item {
    id: root
    required property GameDataRenderer host
    required property int index
    readonly property OnlineGameModel table: host ? host.model : null
    readonly property bool selected: host.state !== "normal"
    readonly property color ink: selected ? Theme.accentInk : Theme.ink
    readonly property color inkSoft: selected ? Theme.accentInk : Theme.inkSoft
    readonly property bool wide: width > Theme.u(640)
    // Otherwise their abbreviation stands before the table's name.
    readonly property bool namesRules: wide && !!table && host.rulesName !== ""
    signal toggled

    implicitHeight: main.height + (details.active ? details.height : 0) + Theme.s1

    Rectangle {
        anchors.fill: parent
        anchors.bottomMargin: Theme.s1
        radius: Theme.radius
        color: area.pressed ? Theme.panelShade : Theme.panel
        gradient: root.selected ? highlight : null
        Gradient {
            id: highlight
            GradientStop { position: 0; color: "#fcb503" }
            GradientStop { position: 1; color: "#e5850a" }
        }
    }
    MouseArea {
        id: area
        objectName: "tableRow" + root.index
        anchors.fill: parent
        onClicked: {
            root.host.toggle()
            root.toggled()
        }
    }
    Item {
        id: main
        width: parent.width
        height: Theme.u(52)

        Column {
            anchors.verticalCenter: parent.verticalCenter
            x: Theme.s3
            width: (players.visible ? players.x : fees.x) - x - Theme.s2
            TextLine {
                objectName: "tableName"
                width: parent.width
                text: root.namesRules ? root.table.name : root.host.tableName
                color: root.ink
                font.weight: Font.DemiBold
            }
            TextLine {
                id: about
                readonly property string rules: root.namesRules ? root.host.rulesName + " · " : ""
                readonly property string rounds: root.table ? Ui.texts.value("Enum.Rounds." + root.table.roundsCount) : ""
                width: parent.width
                // Where there is no room for its state, the free seats tell it.
                text: whole.advanceWidth <= width || !root.table || root.table.isPractice ? whole.text : rules + rounds
                color: root.inkSoft
                font.pixelSize: Theme.textS
                TextMetrics {
                    id: whole
                    font: about.font
                    // A practice table is always free: its length says more.
                    text: !root.table ? "" : about.rules
                        + (root.table.isPractice ? Ui.texts.labelled("Lobby.MainTabs.Games.PlayTime", root.host.gameTimer)
                        : Ui.texts.value("Enum.GameState." + root.table.stateID) + " · " + about.rounds)
                }
            }
        }
        Rectangle {
            anchors.fill: players
            anchors.margins: -Theme.s1
            radius: Theme.radius
            visible: players.visible
            color: Theme.feltDark
        }
        Image {
            id: players
            objectName: "playersContainer"
            readonly property real side: Theme.u(20)
            anchors.verticalCenter: parent.verticalCenter
            x: fees.x - 4 * side - Theme.s3
            width: root.host.playerIcons * side
            height: side
            visible: width > 0
            fillMode: Image.TileHorizontally
            horizontalAlignment: Image.AlignLeft
            sourceSize: Qt.size(side, side) // qmllint disable type
            source: Ui.picture("assets.dpi640.person_orange")
        }
        Row {
            id: fees
            anchors.verticalCenter: parent.verticalCenter
            x: join.x - width - Theme.s2
            Repeater {
                model: !root.table ? []
                    // There he may think as long as he likes.
                    : root.table.isPractice ? [{ caption: "UI.Words.Rounds", value: root.host.roundsLabel }]
                    : [{ caption: "UI.Words.EntryFee", field: "entryFee" },
                       { caption: "UI.Headers.PrizeFund", field: "prizeFund" }]
                Column {
                    id: fee
                    required property var modelData
                    width: Theme.u(root.wide ? 130 : root.table && root.table.isPractice ? 122 : 84)
                    TextLine {
                        width: parent.width
                        text: Ui.texts.value(fee.modelData.caption)
                        color: root.inkSoft
                        font.pixelSize: Theme.textS
                    }
                    TextLine {
                        visible: text !== ""
                        width: parent.width - Theme.s1
                        text: fee.modelData.value ?? ""
                        color: root.ink
                        font.weight: Font.DemiBold
                    }
                    FeeFieldSkin {
                        visible: fee.modelData.field !== undefined
                        room: parent.width - Theme.s2
                        color: root.ink
                        host: FeeField {
                            currencyType: root.host.currencyId
                            value: root.table && fee.modelData.field ? root.table[fee.modelData.field] : 0
                        }
                    }
                }
            }
        }
        JoinButton {
            id: join
            objectName: "joinTable" + root.index
            anchors.verticalCenter: parent.verticalCenter
            anchors.right: parent.right
            anchors.rightMargin: Theme.s1
            width: Theme.u(76)
            primary: !root.selected
            text: Ui.texts.value("UI.Words.Join")
            onClicked: root.host.choose()
        }
    }
    Loader {
        id: details
        anchors.top: main.bottom
        x: Theme.s3
        width: parent.width - 2 * x
        active: root.host.state === "expanded"
        sourceComponent: GameDetails { host: root.host; ink: root.ink }
    }
}
