import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A light callout with one button for each choice.
Item {
    id: root
    required property BLMenu host
    readonly property real arrowHeight: Hud.u(24)

    objectName: "actMenu"
    implicitWidth: list.width + 2 * list.x
    // The room of an arrow keeps the menu off the tile under the finger.
    implicitHeight: frame.height + arrowHeight

    PressOutside { onHeard: root.host.close() }
    Rectangle {
        id: frame
        width: root.width
        height: list.height + 2 * list.y
        radius: Hud.radius
        color: "#ccffffff"
        border.color: "#256690"
        border.width: Ui.applicationDPI === 320 ? 4 : Ui.applicationDPI === 240 ? 3 : 2
        MouseArea { anchors.fill: parent }
    }
    Column {
        id: list
        x: 32
        y: 16
        spacing: 8
        Repeater {
            model: root.host.items
            PushButton {
                required property var modelData
                required property int index
                objectName: "choice_" + modelData.data
                width: Hud.u(176)
                height: Hud.touch
                text: modelData.label
                textSize: Hud.textM
                primary: !modelData.isDefault && modelData.data !== "cancel"
                onClicked: root.host.choose(index)
            }
        }
    }
}
