import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// The action bar: a row, or a column under the style name "vertical". It rests until a move is on offer.
Grid {
    id: root
    required property GameButtonBar host

    // A column has the height between the corner's menu and the own hand.
    readonly property real rowHeight: columns === 1 ? Math.min(Hud.touch, Window.height * 0.67 / buttons.count) : 0

    columns: host.styleName === "vertical" ? 1 : buttons.count
    opacity: host.enabled ? 1 : 0.5

    Repeater {
        id: buttons
        model: root.host.buttons // qmllint disable type
        GameBBTransButtonSkin {
            required property GameButtonBarButton modelData
            required property int index
            host: modelData
            minimumHeight: root.rowHeight
            maximumWidth: Window.width > 0 ? Window.width / buttons.count : Infinity
            onClicked: root.host.tapped(index)
        }
    }
}
