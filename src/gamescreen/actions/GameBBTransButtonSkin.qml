import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A move of the action bar: faint over the table, solid while it is on offer.
MouseArea {
    id: root
    required property GameButtonBarButton host
    readonly property bool isLit: host ? host.isOffered : false
    // At the screen's full ratio, the row of a tablet would lie on the player's tiles.
    readonly property real unit: Math.min(Ui.screenRatio, Ui.dp * 1.6)
    readonly property string move: host ? host.move : ""

    objectName: "move_" + move
    implicitWidth: 54 * root.unit
    implicitHeight: 32 * root.unit
    enabled: host ? host.enabled : false
    opacity: enabled ? 1 : 0.5

    Rectangle {
        anchors.fill: parent
        anchors.margins: root.unit
        anchors.leftMargin: 2 * root.unit
        anchors.rightMargin: 2 * root.unit
        radius: Hud.radius
        color: {
            const face = !root.isLit ? Qt.alpha(Hud.glass, 0.88) : root.move === "pass" ? Theme.panel : Theme.accent
            return !root.containsPress ? face : root.isLit ? Qt.darker(face, 1.2) : Hud.glassPressed
        }
        HudText {
            anchors.fill: parent
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
            wrapMode: Text.WordWrap
            lineHeight: 0.85
            text: root.host ? root.host.label : ""
            color: root.isLit ? Theme.accentInk : Theme.ivorySoft
            font.pixelSize: Math.round(10 * root.unit)
            font.weight: root.isLit ? Font.Bold : Font.Normal
        }
    }
}
