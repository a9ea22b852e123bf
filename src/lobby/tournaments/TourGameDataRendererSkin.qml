import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

RowCard {
    id: root
    required property TourGameDataRenderer host
    property bool awaited: false

    height: Theme.touch + Theme.s1
    marked: host.isMyGame || awaited
    onTapped: host.tapped()

    FALabel {
        id: iconField
        x: Theme.s2
        width: Theme.s6
        height: parent.height
        text: root.host.isMyGame ? Chars.user : root.host.gameState < 30 ? Chars.clock
                                              : root.host.gameState < 45 ? Chars.dice : Chars.circle
        ink: root.host.isMyGame ? Theme.accentText : Theme.inkSoft
        font.pixelSize: Theme.textM
        visible: !root.awaited
    }
    BusyMark {
        anchors.centerIn: iconField
        running: root.awaited
        ink: Theme.accentText
    }
    TextLine {
        anchors.verticalCenter: parent.verticalCenter
        x: iconField.x + iconField.width + Theme.s1
        width: seated.x - x - Theme.s1
        text: root.host.gameName
        font.weight: Font.Bold
    }
    FALabel {
        id: seated
        height: parent.height
        anchors.right: status.left
        anchors.rightMargin: text ? Theme.s2 : 0
        text: status.isMine || root.host.gameState >= 30 ? "" : Chars.user.repeat(root.host.playersCount)
        ink: Theme.inkSoft
        font.pixelSize: Theme.textS
        font.letterSpacing: Theme.u(2)
    }
    TextLine {
        id: status
        readonly property bool isMine: root.host.isMyGame && root.host.gameState < 45
        anchors.verticalCenter: parent.verticalCenter
        anchors.right: parent.right
        anchors.rightMargin: Theme.s3
        text: isMine ? Ui.texts.value("Lobby.MainTabs.JoinTournament.YourTable")
              : root.host.gameState === 0 ? ""
              : Ui.texts.value("Enum.GameState." + root.host.gameState)
        color: root.host.isMyGame ? Theme.accentText : Theme.inkSoft
        font.pixelSize: Theme.u(13)
    }
}
