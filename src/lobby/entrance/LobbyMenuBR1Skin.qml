import QtQuick

LobbyMenuButton {
    art: "lobbyMenuBR1"
    artSize: Qt.size(74, 50)
}
