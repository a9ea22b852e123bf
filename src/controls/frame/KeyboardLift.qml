import QtQuick
import Mahjong.Controls

// Moves a layer up so far that the field with the focus stands above the on-screen keyboard.
Translate {
    id: root
    required property Item layer
    readonly property Item field: layer.Window.activeFocusItem

    function hiddenPart(field) {
        let item = field
        while (item && item !== layer)
            item = item.parent
        if (!item || !layer.parent)
            return 0
        // Measured where the layer stands when it is not moved.
        const top = layer.parent.mapToItem(null, layer.x, layer.y).y
        return Math.max(0, top + field.mapToItem(layer, 0, field.height).y + Theme.s2 - Ui.keyboardTop)
    }

    y: isFinite(Ui.keyboardTop) ? -hiddenPart(field) : 0
    Behavior on y { NumberAnimation { duration: 180; easing.type: Easing.OutQuad } }
}
