import QtQuick
import Mahjong.Lobby

LobbyMenuButton {
    art: "lobbyMenuBR0"
    artSize: Qt.size(51, 40)
}
