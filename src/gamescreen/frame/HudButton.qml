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
    /// Between what is touched and what is seen, which may lie lower than the middle.
    property real rim: Hud.u(3)
    property real lowered: 0

    implicitWidth: Hud.touch
    implicitHeight: Hud.touch

    Rectangle {
        id: face
        anchors.fill: parent
        anchors.margins: root.rim
        anchors.topMargin: root.rim + root.lowered
        anchors.bottomMargin: root.rim - root.lowered
        radius: width / 2
        color: root.containsPress ? Hud.glassPressed : Hud.glass
        border.width: root.isMarked ? Hud.u(2) : Math.max(1, Hud.u(0.5))
        border.color: root.isMarked ? Theme.accent : Hud.line
    }
    Image {
        anchors.centerIn: face
        width: Math.min(Hud.u(26), 0.7 * face.width)
        height: width
        source: root.picture ? Ui.picture("assets.dpi640." + root.picture) : ""
        mipmap: true
    }
    FALabel {
        id: label
        anchors.centerIn: face
        font.pixelSize: Hud.u(17)
    }
}
