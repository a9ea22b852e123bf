import QtQuick
import Mahjong.Controls

// Moves a layer up so far that the text field with the focus stands above the on-screen keyboard.
Translate {
    id: root
    required property Item layer
    // Whatever else has the focus, such as a whole panel after a tap beside its field, isn't typed into.
    readonly property TextInput field: layer.Window.activeFocusItem as TextInput

    function hiddenPart() {
        // Added up from all that may move: a binding doesn't follow mapToItem().
        let lowerEdge = field ? field.height : 0
        let item = field
        for (; item && item !== layer; item = item.parent)
            lowerEdge += item.y
        if (!item || !layer.parent)
            return 0
        // Measured where the layer stands when it is not moved.
        const top = layer.parent.mapToItem(null, layer.x, layer.y).y
        return Math.max(0, top + lowerEdge + Theme.s2 - Ui.keyboardTop)
    }

    y: isFinite(Ui.keyboardTop) ? -hiddenPart() : 0
    Behavior on y { NumberAnimation { duration: 180; easing.type: Easing.OutQuad } }
}
