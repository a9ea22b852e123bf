import QtQuick
import Mahjong.Controls

// A box, or a round one of several, that is ticked or not.
Item {
    id: root
    property alias text: label.text
    property alias textColor: label.color
    property bool checked: false
    property bool round: false
    // A long text gets a second line.
    property bool wraps: false
    property string errorString
    readonly property real errorWidth: errorString === "" ? 0 : Theme.s4
    signal clicked

    implicitWidth: box.width + Theme.s2 + label.implicitWidth + errorWidth
    implicitHeight: wraps ? Math.max(Theme.touch, label.implicitHeight + Theme.s1) : Theme.touch
    opacity: enabled ? 1 : 0.6

    Rectangle {
        id: box
        anchors.verticalCenter: parent.verticalCenter
        width: Theme.u(22)
        height: width
        radius: root.round ? width / 2 : Theme.u(5)
        color: root.checked && !root.round ? Theme.accent : area.pressed ? Theme.panelShade : "#fffcf4"
        border.width: Math.max(1, Theme.u(1.5))
        border.color: root.errorString !== "" ? Theme.danger : root.checked ? Theme.accentDark : Theme.panelLine
        Rectangle {
            anchors.centerIn: parent
            visible: root.round && root.checked
            width: Theme.u(12)
            height: width
            radius: width / 2
            color: Theme.accentDark
        }
        Item {
            visible: root.checked && !root.round
            anchors.centerIn: parent
            anchors.verticalCenterOffset: -Theme.u(1)
            width: Theme.u(7)
            height: Theme.u(12)
            rotation: 42
            Rectangle { anchors.right: parent.right; width: Theme.u(2.5); height: parent.height; radius: 1; color: Theme.accentInk }
            Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: Theme.u(2.5); radius: 1; color: Theme.accentInk }
        }
    }
    TextLine {
        id: label
        anchors.left: box.right
        anchors.leftMargin: Theme.s2
        anchors.verticalCenter: parent.verticalCenter
        width: root.wraps ? root.width - x : Math.min(implicitWidth, root.width - x - root.errorWidth)
        wrapMode: root.wraps ? Text.Wrap : Text.NoWrap
        verticalAlignment: Text.AlignVCenter
        fontSizeMode: root.wraps ? Text.FixedSize : Text.HorizontalFit
        minimumPixelSize: Theme.u(10)
        font.pixelSize: root.wraps && !Ui.isRoomy ? Theme.u(14) : Theme.textM
    }
    TextLine {
        anchors.left: label.right
        anchors.leftMargin: Theme.s1
        anchors.verticalCenter: parent.verticalCenter
        text: root.errorString
        color: label.color
        font.pixelSize: Theme.textL
        font.weight: Font.Bold
    }
    MouseArea {
        id: area
        anchors.fill: parent
        onClicked: root.clicked()
    }
}
