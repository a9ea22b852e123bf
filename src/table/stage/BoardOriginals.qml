import QtQuick
import Mahjong.Controls
import Mahjong.Table

// The views that the boards of the results show, drawn out of sight to be copied.
Item {
    id: root
    required property EffectDrawing drawing
    x: -100000

    Repeater {
        model: root.drawing.copiers // qmllint disable type
        ViewSkin {
            id: skin
            required property BoardCopier modelData
            view: modelData.view
            visible: true
            opacity: 1
            Component.onCompleted: modelData.setSkin(skin)
        }
    }
}
