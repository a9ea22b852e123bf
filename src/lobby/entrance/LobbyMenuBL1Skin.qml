import QtQuick

LobbyMenuButton {
    art: "lobbyMenuBL1"
    artSize: Qt.size(74, 50)
}
