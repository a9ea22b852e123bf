import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A plain list of text buttons that fades in and out.
Item {
    id: root
    required property OLPopupMenu host
    property bool isMade: false

    implicitWidth: dataGroup.width + 2 * Hud.gap
    implicitHeight: dataGroup.height + 2 * Hud.gap
    opacity: !isMade || !host.isOpen ? 0 : host.enabled ? 1 : 0.5
    Component.onCompleted: isMade = true
    Behavior on opacity { NumberAnimation { duration: 120 } }

    PressOutside { onHeard: root.host.close() }
    HudPanel { anchors.fill: parent }
    Column {
        id: dataGroup
        x: Hud.gap
        y: Hud.gap
        spacing: Hud.gap
        Repeater {
            model: root.host.labels
            PushButton {
                required property string modelData
                required property int index
                width: Hud.u(140)
                text: modelData
                onClicked: root.host.choose(index)
            }
        }
    }
}
