import QtQuick
import Mahjong.Lobby

LobbyMenuButton {
    art: "lobbyMenuBL1"
    artSize: Qt.size(74, 50)
}
