import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A round button with a picture or a glyph: a little smaller to see than to touch.
MouseArea {
    id: root
    property string picture
    property alias glyph: label.text
    property alias ink: label.ink
    property bool isMarked: false

    implicitWidth: Hud.touch
    implicitHeight: Hud.touch

    Rectangle {
        anchors.fill: parent
        anchors.margins: Hud.u(3)
        radius: width / 2
        color: root.containsPress ? Hud.glassPressed : Hud.glass
        border.width: root.isMarked ? Hud.u(2) : Math.max(1, Hud.u(0.5))
        border.color: root.isMarked ? Theme.accent : Hud.line
    }
    Image {
        anchors.centerIn: parent
        width: Hud.u(26)
        height: width
        source: root.picture ? Ui.picture("assets.dpi640." + root.picture) : ""
        mipmap: true
    }
    FALabel {
        id: label
        anchors.centerIn: parent
        font.pixelSize: Hud.u(17)
    }
}
