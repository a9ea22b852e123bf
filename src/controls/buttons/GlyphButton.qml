import QtQuick
import Mahjong.Controls

// A glyph on the felt, as large to touch as any button.
FALabel {
    id: root
    signal clicked

    width: Theme.touch
    height: Theme.touch
    ink: area.pressed ? Theme.accent : Theme.ivory
    MouseArea {
        id: area
        anchors.fill: parent
        onClicked: root.clicked()
    }
}
