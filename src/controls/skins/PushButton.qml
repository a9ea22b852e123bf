import QtQuick

// A button with a text. `primary` is the one thing that a screen wants the player to do.
Item {
    id: root
    property alias text: label.text
    property alias textSize: label.font.pixelSize
    property bool primary: false
    property bool quiet: false
    readonly property bool pressed: area.pressed && area.containsMouse
    signal clicked

    implicitWidth: Math.max(Theme.u(96), label.implicitWidth + 2 * Theme.s4)
    implicitHeight: Theme.touch
    opacity: enabled ? 1 : 0.5

    Rectangle {
        anchors.fill: parent
        anchors.topMargin: Theme.u(2)
        radius: Theme.radius
        visible: !root.quiet
        color: root.primary ? Theme.accentDark : Theme.panelLine
    }
    Rectangle {
        anchors.fill: parent
        anchors.topMargin: root.pressed ? Theme.u(2) : 0
        anchors.bottomMargin: root.pressed ? 0 : Theme.u(2)
        radius: Theme.radius
        color: root.quiet ? (root.pressed ? "#22000000" : "transparent")
                          : root.primary ? (root.pressed ? Qt.darker(Theme.accent, 1.08) : Theme.accent)
                                         : (root.pressed ? Theme.panelShade : "#fbf6e9")
        border.width: root.quiet || root.primary ? 0 : Math.max(1, Theme.u(0.75))
        border.color: Theme.panelLine
        TextLine {
            id: label
            anchors.fill: parent
            anchors.leftMargin: Theme.s2
            anchors.rightMargin: Theme.s2
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
            font.weight: Font.DemiBold
            color: root.primary ? Theme.accentInk : Theme.ink
        }
    }
    MouseArea {
        id: area
        anchors.fill: parent
        onClicked: root.clicked()
    }
}
