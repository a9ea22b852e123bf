import QtQuick
import Mahjong.Lobby

LobbyMenuButton {
    isCharm: true
    art: "lobbyMenuBR0"
    artSize: Qt.size(51, 40)
}
