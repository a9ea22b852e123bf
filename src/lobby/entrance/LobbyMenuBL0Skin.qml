import QtQuick
import Mahjong.Lobby

LobbyMenuButton {
    art: "lobbyMenuBL0"
    artSize: Qt.size(51, 40)
}
