import QtQuick

LobbyMenuButton {
    art: "lobbyMenuBR0"
    artSize: Qt.size(51, 40)
}
