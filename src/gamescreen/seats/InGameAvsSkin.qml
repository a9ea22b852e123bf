import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// Whose move it is and how long is left. It turns to the accent while the game waits for the player himself.
HudPanel {
    id: root
    required property InGameAvs host
    readonly property bool isMine: host.callsMe && !host.coffeeBreakLabelVisible
    // An hour at a practice table is no countdown.
    readonly property bool counts: host.state === "shortLimit" || host.coffeeBreakLabelVisible
    readonly property bool isUrgent: counts && host.secondsLeft < 4
    readonly property color ink: isMine ? Theme.accentInk : Theme.ivory

    objectName: isMine ? "myMove" : "turnPanel"
    visible: host.shownAvatar !== null || host.state !== "normal"
    implicitWidth: Hud.u(72)
    implicitHeight: Hud.u(70)
    color: !isMine ? Hud.glass : isUrgent ? Hud.urgent : Theme.accent

    GameUserAvatarSkin {
        id: avatar
        x: root.counts || bank.visible ? Hud.gap : (root.width - width) / 2
        y: Hud.gap
        host: root.host.shownAvatar
    }
    Column {
        anchors.verticalCenter: avatar.verticalCenter
        x: Hud.gap + avatar.width
        width: root.width - x
        HudText {
            objectName: "moveTimerLabel"
            visible: root.counts
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: root.counts ? root.host.secondsLeft : ""
            color: root.isUrgent && !root.isMine ? Hud.urgent : root.ink
            font.pixelSize: Hud.u(text.length > 2 ? 17 : 24)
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
        x: Hud.u(3)
        y: Hud.u(47)
        width: root.width - 2 * x
        height: Hud.u(14)
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        text: root.host.coffeeBreakLabelVisible ? root.host.coffeeBreakLabel
            : root.isMine ? Ui.texts.value(root.host.showsOther ? "Game.View.YourClaim" : "Game.View.YourMove")
            : root.host.shownAvatar ? root.host.shownAvatar.uName : ""
        color: root.ink
        font.weight: Font.DemiBold
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: Hud.textXS
    }
    ProgressBar {
        x: Hud.u(6)
        y: root.height - height - Hud.gap
        width: root.width - 2 * x
        visible: root.counts
        progress: root.counts ? 1 - root.host.progress : 0
        color: root.isMine ? Qt.alpha(Theme.accentInk, 0.2) : Hud.line
        fillColor: root.isMine ? Theme.accentInk : Theme.accent
    }
}
