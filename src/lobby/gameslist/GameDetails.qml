import QtQuick
import Mahjong.Controls
import Mahjong.Lobby
import Mahjong.Models

// What else there is to know about a table before sitting down at it.
Column {
    id: root
    required property GameDataRenderer host
    required property color ink
    readonly property OnlineGameModel table: host.model

    spacing: Theme.s1
    bottomPadding: Theme.s3

    Flow {
        width: parent.width
        Repeater {
            // The row itself tells the rounds, and of a practice table all about time.
            model: (root.table.isPractice ? [] : [["Lobby.MainTabs.Games.PlayTime", root.host.gameTimer],
                                                  ["UI.Words.TimePerMove", root.host.moveTime]])
                .concat([["Lobby.MainTabs.Games.Rated", root.table.isRated ? "✓" : "–"],
                         ["Lobby.MainTabs.Games.Flowers", root.table.flowers ? "✓" : "–"]])
            TextLine {
                required property var modelData
                rightPadding: Theme.s3
                text: Ui.texts.labelled(modelData[0], modelData[1])
                color: root.ink
                font.pixelSize: Theme.u(13)
            }
        }
    }
    TextLine {
        objectName: "tablePlayers"
        width: parent.width
        visible: text !== ""
        text: root.host.playerNames
        color: root.ink
        font.weight: Font.DemiBold
    }
    TextLine {
        width: parent.width
        visible: text !== ""
        wrapMode: Text.Wrap
        maximumLineCount: 3
        text: root.table.description
        color: root.ink
        font.pixelSize: Theme.u(13)
    }
}
