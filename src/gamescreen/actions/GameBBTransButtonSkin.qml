import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A move of the action bar: a button while it is on offer, an outline while it may only be tried, else a faint
// word on the table.
MouseArea {
    id: root
    required property GameButtonBarButton host
    readonly property bool isLit: host ? host.isOffered : false
    readonly property bool isOutlined: host ? host.mayBeTried && !host.isOffered : false
    // At the screen's full ratio, the row of a tablet would lie on the player's tiles.
    readonly property real unit: Math.min(Ui.screenRatio, Ui.dp * 1.6)
    property real minimumHeight: 0
    property real maximumWidth: Infinity
    readonly property string move: host ? host.move : ""

    objectName: "move_" + move
    // A window that is a little lower has no smaller words.
    implicitWidth: Math.min(Math.max(54 * root.unit, Theme.u(53)), maximumWidth)
    implicitHeight: Math.max(32 * root.unit, minimumHeight)
    enabled: host ? host.enabled : false
    opacity: enabled ? 1 : 0.5

    Rectangle {
        anchors.fill: parent
        anchors.margins: root.unit
        radius: Hud.radius
        color: {
            const face = root.isOutlined ? Hud.glass : !root.isLit ? "transparent"
                       : root.move === "pass" ? Theme.panel : Theme.accent
            return !root.containsPress ? face : root.isLit ? Qt.darker(face, 1.2) : Hud.glassPressed
        }
        border.width: root.isOutlined ? Math.max(1, Math.round(root.unit)) : 0
        border.color: Theme.ivory
        HudText {
            anchors.fill: parent
            // Half a phone's keys are as wide as their words.
            anchors.leftMargin: root.isLit || root.isOutlined ? Math.max(0, Math.min(root.width / 30, (root.width - Theme.u(50)) / 2)) : 0
            anchors.rightMargin: anchors.leftMargin
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
            wrapMode: Text.WordWrap
            lineHeight: 0.85
            text: root.host ? root.host.label : ""
            enabled: root.isLit
            opacity: root.isLit || root.isOutlined || root.containsPress ? 1 : 0.6
            color: root.isLit ? Theme.accentInk : Theme.ivory
            font.pixelSize: Math.round(11 * root.unit)
            fontSizeMode: Text.Fit
            minimumPixelSize: Math.round(10 * root.unit)
            font.weight: root.isLit ? Font.DemiBold : Font.Normal
            style: root.isLit ? Text.Normal : Text.Outline
            styleColor: Hud.glass
        }
    }
}
