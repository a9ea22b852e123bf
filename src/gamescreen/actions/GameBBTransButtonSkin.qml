import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A move of the action bar: faint over the table, solid while it is on offer.
MouseArea {
    id: root
    required property GameButtonBarButton host
    readonly property bool isLit: host ? host.isOffered : false
    readonly property string move: host ? host.move : ""

    objectName: "move_" + move
    implicitWidth: 54 * Ui.screenRatio
    implicitHeight: 32 * Ui.screenRatio
    enabled: host ? host.enabled : false
    opacity: enabled ? 1 : 0.5

    Rectangle {
        anchors.fill: parent
        anchors.margins: Ui.screenRatio
        anchors.leftMargin: 2 * Ui.screenRatio
        anchors.rightMargin: 2 * Ui.screenRatio
        radius: Hud.radius
        color: {
            const face = !root.isLit ? Qt.alpha(Hud.glass, 0.55) : root.move === "pass" ? Theme.panel : Theme.accent
            return !root.containsPress ? face : root.isLit ? Qt.darker(face, 1.2) : Hud.glassPressed
        }
        HudText {
            anchors.fill: parent
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
            wrapMode: Text.WordWrap
            lineHeight: 0.85
            text: root.host ? root.host.label : ""
            color: root.isLit ? Theme.accentInk : Qt.alpha(Theme.ivory, 0.7)
            font.pixelSize: Math.round(Math.min(10.5 * Ui.screenRatio, Hud.u(15)))
            font.weight: root.isLit ? Font.Bold : Font.Normal
        }
    }
}
