import QtQuick
import Mahjong.Controls

// A box that follows a flag of an object, and turns it over.
TickBox {
    id: root
    required property var target
    required property string flag

    objectName: flag
    enabled: !!target
    text: Ui.texts.value("Lobby.MyAccount.SettingsPage." + flag)
    wraps: true
    checked: !!target && target[flag]
    onClicked: root.target[flag] = !checked
}
