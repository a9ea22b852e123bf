import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// Fills the table's area, and stands its balloon against the anchor. It takes no touch.
Item {
    id: root
    required property PlayerTip host
    // A balloon at the left or the right has only the room between a hand and the discards.
    readonly property bool standsSideways: host.styleName === "tipLeft" || host.styleName === "tipRight"
    // It moves to the left third of the table, which the longest row of moves leaves free.
    property bool stepsAside: false
    readonly property real room: stepsAside ? width * 0.21
                               : !standsSideways ? Ui.screenRatio * 200
                               : Math.max(Ui.screenRatio * 72, Math.min(longestWord.advanceWidth + 1, Ui.screenRatio * 100))
    // The balloon keeps between these edges: beyond them stand other parts of the game screen.
    property real leftEnd: 0
    property real rightEnd: width
    property real lowerEnd: height

    // The label's own width can't be asked for while its room changes.
    TextMetrics {
        id: wholeText
        font: label.font
        text: root.host.text
    }
    // A name isn't torn apart, nor from its colon. Chinese and Japanese texts break anywhere else.
    TextMetrics {
        id: longestWord
        font: label.font
        text: (root.host.text.match(/(?:[^\s\u2e80-\uffef]|[\u00a0\uff1a])+/g) || [""]).reduce((a, b) => b.length > a.length ? b : a)
    }

    PlayersToolTipBorder {
        id: balloon
        objectName: "hint"
        borderStyle: root.host.styleName
        unit: Hud.unit
        readonly property real seatX: root.host.positionX - (borderStyle === "tipLeft" ? width : 0)
        readonly property real seatY: root.host.positionY - (borderStyle === "tipAbove" ? height : 0)
        // Pushed aside, it would point at nothing.
        isAtSeat: Math.max(Math.abs(x - seatX), Math.abs(y - seatY)) < Hud.u(6)
        x: Math.round(root.stepsAside ? root.width * 0.36 - width : Math.max(root.leftEnd, Math.min(seatX, root.rightEnd - width)))
        y: Math.round(Math.min(seatY, root.lowerEnd - height))
        width: label.x + label.width + Hud.u(6) + borderMetrics[2]
        height: label.y + label.height + Hud.u(6) + borderMetrics[3]

        HudText {
            id: label
            x: balloon.borderMetrics[0] + Hud.u(6)
            y: balloon.borderMetrics[1] + Hud.u(6)
            width: Math.min(Math.ceil(wholeText.advanceWidth) + Hud.u(1), root.room)
            wrapMode: Text.Wrap
            color: "white"
            // Larger ones would hide discards.
            font.pixelSize: Hud.u(11)
            text: root.host.text
        }
    }
}
