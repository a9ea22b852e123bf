import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// Whom the game waits for and how long. It turns to the accent while that is the player himself.
HudPanel {
    id: root
    required property InGameAvs host
    readonly property bool isMine: host.callsMe
    readonly property bool counts: host.secondsLeft >= 0
    readonly property bool isUrgent: counts && host.secondsLeft < 4
    readonly property bool hasFace: host.shownAvatar !== null
    // Between two deals the buttons of the results leave the panel one line.
    readonly property bool isLow: host.isBetweenDeals
    readonly property color ink: isMine ? Theme.accentInk : Theme.ivory

    objectName: isMine ? "myMove" : "turnPanel"
    visible: host.isShown
    implicitWidth: Hud.u(72)
    implicitHeight: Hud.u(isLow ? 28 : 70)
    color: !isMine ? Hud.glass : isUrgent ? Hud.urgent : Theme.accent

    GameUserAvatarSkin {
        id: avatar
        x: root.counts || bank.visible ? Hud.gap : (root.width - width) / 2
        y: Hud.gap
        host: root.host.shownAvatar
        secondsAwaited: root.host.secondsAwaited
    }
    Column {
        x: root.hasFace ? Hud.gap + avatar.width : root.isLow ? Hud.u(50) : 0
        y: Hud.gap + (root.hasFace ? (avatar.height - height) / 2 : 0)
        width: root.width - x - Hud.u(3)
        HudText {
            objectName: "moveTimerLabel"
            visible: root.counts
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: root.counts ? root.host.secondsLeft : ""
            color: root.isUrgent && !root.isMine ? Hud.urgent : root.ink
            font.pixelSize: Hud.u(root.isLow ? 14 : text.length > 2 ? 17 : 24)
            // At a practice table an hour runs down.
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: Hud.textXS
            font.weight: Font.Bold
        }
        HudText {
            id: bank
            objectName: "tbTimerLabel"
            visible: root.host.timeBank >= 0
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: "+" + root.host.timeBank
            color: root.isMine ? root.ink : Theme.ivorySoft
            font.pixelSize: Hud.u(11)
        }
    }
    HudText {
        objectName: "turnWords"
        x: Hud.u(root.isLow ? 5 : 3)
        y: Hud.u(root.hasFace ? 47 : root.isLow ? 2 : 33)
        width: root.isLow ? Hud.u(44) : root.width - 2 * x
        height: Hud.u(root.hasFace ? 14 : root.isLow ? 24 : 28)
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        text: root.host.wordsKey !== "" ? Ui.texts.value(root.host.wordsKey)
            : root.host.shownAvatar ? root.host.shownAvatar.uName : ""
        elide: root.hasFace ? Text.ElideMiddle : Text.ElideNone
        color: root.ink
        font.weight: Font.DemiBold
        lineHeight: root.isLow ? 0.8 : 1
        wrapMode: root.hasFace ? Text.NoWrap : Text.WordWrap
        fontSizeMode: root.hasFace ? Text.HorizontalFit : Text.Fit
        minimumPixelSize: Hud.textXS
    }
    ProgressBar {
        x: Hud.u(6)
        y: root.height - height - Hud.gap
        width: root.width - 2 * x
        visible: root.counts && !root.isLow
        progress: root.host.progress
        color: root.isMine ? Qt.alpha(Theme.accentInk, 0.2) : Hud.line
        fillColor: root.isMine ? Theme.accentInk : Theme.accent
    }
}
