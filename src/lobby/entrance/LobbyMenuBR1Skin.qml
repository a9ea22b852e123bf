import QtQuick
import Mahjong.Lobby

LobbyMenuButton {
    art: "lobbyMenuBR1"
    artSize: Qt.size(74, 50)
}
