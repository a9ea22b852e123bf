import QtQuick
import Mahjong.Controls
import Mahjong.Account

// The ground of a sale item: blue unless it is told other colours, with a shadow that glows under the finger.
Item {
    id: root
    required property LotRenderer lot
    property color borderTop: "#86BCEB"
    property color borderBottom: "#1ADEF6"
    property color fillTop: "#0D304D"
    property color fillBottom: "#0F5DA5"
    readonly property bool isSelected: lot.state === "selected"
    default property alias content: inside.data

    visible: lot.isShown

    Rectangle {
        anchors.fill: parent
        anchors.margins: root.isSelected ? -Theme.u(3) : 0
        radius: Theme.radius + (root.isSelected ? Theme.u(3) : 0)
        color: root.isSelected ? "#FF0000" : "#000000"
        opacity: root.isSelected ? 0.7 : 0.35
        transform: Translate { y: root.isSelected ? 0 : Theme.u(2) }
    }
    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        gradient: Gradient {
            GradientStop { position: 0; color: root.borderTop }
            GradientStop { position: 1; color: root.borderBottom }
        }
    }
    Rectangle {
        id: inside
        anchors.fill: parent
        anchors.margins: Theme.u(1.5)
        radius: Theme.radius - anchors.margins
        gradient: Gradient {
            GradientStop { position: 0; color: root.fillTop }
            GradientStop { position: 1; color: root.fillBottom }
        }
    }
    MouseArea {
        anchors.fill: parent
        onPressedChanged: root.lot.state = pressed ? "selected" : "normal"
        onClicked: root.lot.tap()
    }
}
