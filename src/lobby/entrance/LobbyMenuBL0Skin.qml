import QtQuick
import Mahjong.Lobby

LobbyMenuButton {
    isCharm: true
    art: "lobbyMenuBL0"
    artSize: Qt.size(51, 40)
}
