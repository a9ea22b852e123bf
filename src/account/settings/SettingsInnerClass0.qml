import QtQuick
import Mahjong.Controls

// An invitation row: whether the player wants to be asked to games of one type.
TickBox {
    required property var row

    objectName: "invite" + row.gameTypeId
    text: row.label
    wraps: true
    checked: row.selected
}
