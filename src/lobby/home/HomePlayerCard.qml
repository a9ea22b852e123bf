import QtQuick
import Mahjong.Controls
import Mahjong.Lobby
import Mahjong.Models

// The player: his face and name, how he stands in his game, and how his games went lately.
Item {
    id: root
    required property Home host
    property real zoom: 1
    property bool roomy: false
    readonly property UserStatisticsModel stats: host.stats
    readonly property bool hasPlayed: stats && stats.lastMonthGmWon + stats.lastMonthGmDraw + stats.lastMonthGmLost
                                      + stats.last7dGmWon + stats.last7dGmDraw + stats.last7dGmLost > 0
    function s(points) { return Theme.u(points * zoom) }

    component Box: Rectangle {
        width: column.width
        height: root.s(48)
        radius: root.s(6)
        color: Theme.panelShade
    }
    // A picture and two values over their captions, the values in one size.
    component Figures: Box {
        id: box
        // Each is {name, value, caption}.
        property var figures: []
        default property alias picture: place.data

        CaptionSize {
            id: sizes
            readonly property real padding: root.s(6)
            inRow: true
            least: root.s(46)
            captions: box.figures.map(figure => figure.value) // qmllint disable type
            room: box.width - place.width - captions.length * padding
            largest: root.s(17)
            smallest: root.s(8)
            font.weight: Font.Bold
        }
        Row {
            anchors.fill: parent
            Item {
                id: place
                width: parent.width / 3
                height: parent.height
            }
            Repeater {
                model: box.figures
                Column {
                    id: figure
                    required property var modelData
                    required property int index
                    anchors.verticalCenter: parent.verticalCenter
                    width: sizes.share(index) + sizes.padding
                    TextLine {
                        objectName: figure.modelData.name
                        width: parent.width
                        height: root.s(24)
                        horizontalAlignment: Text.AlignHCenter
                        verticalAlignment: Text.AlignVCenter
                        text: figure.modelData.value
                        font.pixelSize: sizes.size
                        font.weight: Font.Bold
                    }
                    TextLine {
                        width: parent.width
                        horizontalAlignment: Text.AlignHCenter
                        text: figure.modelData.caption
                        color: Theme.inkSoft
                        font.pixelSize: root.s(10.5)
                    }
                }
            }
        }
    }

    PanelFrame { anchors.fill: parent }
    Column {
        id: column
        x: root.s(12)
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width - 2 * x
        spacing: root.s(root.roomy ? 14 : 7)

        Item {
            width: parent.width
            height: root.s(66)
            ViewSkin {
                id: avatar
                width: root.s(53)
                height: parent.height
                view: root.host.avatar
                scale: area.pressed ? 0.96 : 1
                Behavior on scale { NumberAnimation { duration: 80 } }
            }
            Rectangle {
                anchors.right: avatar.right
                anchors.bottom: avatar.bottom
                anchors.margins: -root.s(4)
                width: root.s(20)
                height: width
                radius: width / 2
                color: Theme.accent
                FALabel {
                    anchors.centerIn: parent
                    text: Chars.pencil_alt
                    ink: Theme.accentInk
                    font.pixelSize: root.s(10)
                }
            }
            MouseArea {
                id: area
                objectName: "avatarClick"
                anchors.fill: avatar
                onClicked: root.host.act(root.host.AVATAR)
            }
            Column {
                anchors.left: avatar.right
                anchors.leftMargin: root.s(12)
                anchors.right: parent.right
                anchors.verticalCenter: parent.verticalCenter
                TextLine {
                    width: parent.width
                    text: Ui.texts.value(root.host.greetingKey)
                    color: Theme.inkSoft
                    font.pixelSize: root.s(12)
                    fontSizeMode: Text.HorizontalFit
                    minimumPixelSize: root.s(10)
                }
                TextLine {
                    objectName: "homeName"
                    width: parent.width
                    height: root.s(40)
                    // Names from the right, too.
                    horizontalAlignment: Text.AlignLeft
                    wrapMode: Text.Wrap
                    fontSizeMode: Text.Fit
                    minimumPixelSize: root.s(11)
                    text: root.host.user.name || "" // qmllint disable type
                    font.pixelSize: root.s(20)
                    font.weight: Font.Bold
                }
            }
        }
        Figures {
            figures: [{ name: "favRating", value: root.host.favRating, caption: Ui.texts.value("UI.Words.Rating") },
                      { name: "favRank", value: root.host.favRank, caption: Ui.texts.value("Lobby.Home.Rank") }]
            BeltPicture {
                anchors.fill: parent
                belt: root.host.favBelt
                form: "IconNew"
                large: true
            }
        }
        TextLine {
            objectName: "homeWelcome"
            width: parent.width
            height: root.s(root.roomy ? 168 : 88)
            visible: !root.hasPlayed
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
            wrapMode: Text.Wrap
            text: Ui.texts.value("Lobby.Home.Welcome")
            color: Theme.inkSoft
            font.pixelSize: root.s(13)
        }
        Column {
            width: parent.width
            visible: root.hasPlayed
            spacing: root.s(root.roomy ? 6 : 4)
            Row {
                anchors.right: parent.right
                spacing: root.s(10)
                Repeater {
                    model: [{ key: "Won", color: Theme.good }, { key: "Drawn", color: Theme.inkSoft }, { key: "Lost", color: Theme.danger }]
                    TextLine {
                        required property var modelData
                        text: Ui.texts.value("Lobby.Home." + modelData.key)
                        color: modelData.color
                        font.pixelSize: root.s(10)
                        font.weight: Font.DemiBold
                    }
                }
            }
            Repeater {
                model: root.stats ? [
                    { name: "today", won: root.stats.todayGmWon, drawn: root.stats.todayGmDraw, lost: root.stats.todayGmLost },
                    { name: "last7d", won: root.stats.last7dGmWon, drawn: root.stats.last7dGmDraw, lost: root.stats.last7dGmLost },
                    { name: "lastMonth", won: root.stats.lastMonthGmWon, drawn: root.stats.lastMonthGmDraw, lost: root.stats.lastMonthGmLost }
                ] : []
                HomeResults {
                    required property var modelData
                    width: column.width
                    height: root.s(root.roomy ? 25 : 22)
                    objectName: modelData.name
                    caption: Ui.texts.value("Lobby.Home." + modelData.name)
                    counts: [modelData.won, modelData.drawn, modelData.lost]
                    textSize: root.s(11)
                }
            }
        }
        Figures {
            visible: root.roomy && root.hasPlayed
            figures: !root.stats ? [] : [
                { name: "earnedToday", value: root.host.amount(root.stats.todayChipEarn), caption: Ui.texts.value("Lobby.Home.today") },
                { name: "earnedLast7d", value: root.host.amount(root.stats.last7dChipEarn), caption: Ui.texts.value("Lobby.Home.last7d") }]
            Image {
                anchors.centerIn: parent
                width: parent.width
                height: parent.height * 0.7
                source: Ui.largePicture("reradeVuze")
                fillMode: Image.PreserveAspectFit
                mipmap: true
            }
        }
    }
}
