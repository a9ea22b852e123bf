import QtQuick
import Mahjong.Controls
import Mahjong.Native

// The player: his face and name, how he stands in his game, and how his games went lately.
Item {
    id: root
    required property QtObject host
    property real zoom: 1
    readonly property QtObject stats: host.stats
    function s(points) { return Theme.u(points * zoom) }

    PanelFrame { anchors.fill: parent }
    Item {
        id: person
        x: root.s(12)
        y: root.s(12)
        width: parent.width - 2 * x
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
            onClicked: root.host.act("avatarClick")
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
            }
            TextLine {
                objectName: "homeName"
                width: parent.width
                text: root.host.user.name || ""
                font.pixelSize: root.s(20)
                font.weight: Font.Bold
            }
        }
    }
    Rectangle {
        id: standing
        x: root.s(12)
        anchors.top: person.bottom
        anchors.topMargin: root.s(10)
        width: person.width
        height: root.s(48)
        radius: root.s(6)
        color: Theme.panelShade
        Row {
            anchors.fill: parent
            Image {
                width: parent.width / 3
                height: parent.height
                source: Ui.picture(beltPicture.name)
                fillMode: Image.PreserveAspectFit
                mipmap: true
                BeltPicture { id: beltPicture; visible: false; belt: root.host.favBelt; form: "IconNew" }
            }
            Repeater {
                model: [{ name: "favRating", value: root.host.favRating, caption: "UI.Words.Rating" },
                        { name: "favRank", value: root.host.favRank, caption: "Lobby.Home.Rank" }]
                Item {
                    id: figure
                    required property var modelData
                    width: standing.width / 3
                    height: standing.height
                    Column {
                        anchors.centerIn: parent
                        TextLine {
                            objectName: figure.modelData.name
                            anchors.horizontalCenter: parent.horizontalCenter
                            text: figure.modelData.value
                            font.pixelSize: root.s(18)
                            font.weight: Font.Bold
                        }
                        TextLine {
                            anchors.horizontalCenter: parent.horizontalCenter
                            text: Ui.texts.value(figure.modelData.caption)
                            color: Theme.inkSoft
                            font.pixelSize: root.s(10.5)
                        }
                    }
                }
            }
        }
    }
    Column {
        id: results
        x: root.s(12)
        anchors.top: standing.bottom
        anchors.topMargin: root.s(10)
        width: person.width
        spacing: root.s(6)
        Repeater {
            model: root.stats ? [
                { name: "today", won: root.stats.todayGmWon, drawn: root.stats.todayGmDraw, lost: root.stats.todayGmLost },
                { name: "last7d", won: root.stats.last7dGmWon, drawn: root.stats.last7dGmDraw, lost: root.stats.last7dGmLost },
                { name: "lastMonth", won: root.stats.lastMonthGmWon, drawn: root.stats.lastMonthGmDraw, lost: root.stats.lastMonthGmLost }
            ] : []
            HomeResults {
                required property var modelData
                width: results.width
                height: root.s(22)
                objectName: modelData.name
                caption: Ui.texts.value("Lobby.Home." + modelData.name)
                counts: [modelData.won, modelData.drawn, modelData.lost]
                textSize: root.s(11)
            }
        }
    }
}
