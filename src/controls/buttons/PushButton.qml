import QtQuick
import Mahjong.Controls

// A button with a text. `primary` is the one thing that a screen wants the player to do; a `busy` one shows
// that its answer is awaited.
Item {
    id: root
    property alias text: labelDisplay.text
    property alias textSize: labelDisplay.font.pixelSize
    property bool primary: false
    property bool busy: false
    // Whether the look follows the finger.
    property bool lively: true
    property real downAlpha: 1
    property real cornerRadius: Theme.radius
    property real topPadding: 0
    property real bottomPadding: 0
    // Over a running game: no higher and wider than its word needs, yet as large to touch.
    property bool isLow: false
    property real sidePadding: isLow ? Theme.s2 : Theme.s4
    property real maximumWidth: Infinity
    readonly property bool pressed: area.pressed && area.containsMouse
    readonly property bool sunk: pressed && lively
    signal clicked

    implicitWidth: Math.min(maximumWidth, Math.max(Theme.u(isLow ? 56 : 96), labelDisplay.implicitWidth + 2 * sidePadding))
    implicitHeight: Math.max(isLow ? Theme.u(32) : Theme.touch, labelDisplay.implicitHeight + topPadding + bottomPadding)
    opacity: enabled || busy || !lively ? 1 : 0.5

    Rectangle {
        id: rBorder
        anchors.fill: parent
        anchors.topMargin: Theme.u(2)
        radius: root.cornerRadius
        color: root.primary ? Theme.accentDark : Theme.panelLine
        opacity: rBackground.opacity
    }
    Rectangle {
        id: rBackground
        anchors.fill: parent
        anchors.topMargin: root.sunk ? Theme.u(2) : 0
        anchors.bottomMargin: root.sunk ? 0 : Theme.u(2)
        radius: root.cornerRadius
        opacity: root.pressed ? root.downAlpha : 1
        color: root.primary ? (root.sunk ? Qt.darker(Theme.accent, 1.08) : Theme.accent)
                            : (root.sunk ? Theme.panelShade : "#fbf6e9")
        border.width: root.primary ? 0 : Math.max(1, Theme.u(0.75))
        border.color: Theme.panelLine
    }
    TextLine {
        id: labelDisplay
        anchors.fill: rBackground
        anchors.leftMargin: root.sidePadding / 2
        anchors.rightMargin: root.sidePadding / 2
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: font.pixelSize * 0.75
        font.weight: Font.DemiBold
        color: root.primary ? Theme.accentInk : Theme.ink
        visible: !root.busy
    }
    BusyMark {
        anchors.centerIn: rBackground
        running: root.busy
        ink: labelDisplay.color
    }
    MouseArea {
        id: area
        anchors.fill: parent
        anchors.topMargin: root.isLow ? Math.min(0, (root.height - Theme.touch) / 2) : 0
        anchors.bottomMargin: anchors.topMargin
        onClicked: root.clicked()
    }
}
