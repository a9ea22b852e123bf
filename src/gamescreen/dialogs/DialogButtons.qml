import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// Answers of equal width, so many to a row: {name, text, value, primary}, yes before no.
Grid {
    id: root
    property var answers: []
    signal answered(var value)

    width: parent ? parent.width : 0
    columns: Math.max(1, repeater.count)
    spacing: Ui.isRoomy ? Theme.s2 : Theme.s1

    Repeater {
        id: repeater
        model: root.answers
        PushButton {
            required property var modelData
            objectName: modelData.name
            width: (root.width + root.spacing) / root.columns - root.spacing
            height: Ui.isRoomy ? Theme.u(56) : Theme.touch
            sidePadding: Theme.s2
            textSize: Ui.isRoomy ? Theme.textL : Theme.textM
            primary: modelData.primary === true
            text: modelData.text
            onClicked: root.answered(modelData.value)
        }
    }
}
