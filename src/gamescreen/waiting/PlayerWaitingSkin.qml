import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A user in the waiting room: his picture, his name, and what he is at the table.
Rectangle {
    id: root
    required property PlayerWaitingRenderer host
    signal tapped(point at)

    radius: Theme.radius
    color: area.pressed ? Theme.panelLine : host.isMySelf ? "#f6dfae" : Theme.panelShade

    ViewSkin {
        id: picture
        x: Theme.u(3)
        y: x
        width: root.height - 2 * x
        height: width
        view: root.host.picture
    }
    Column {
        anchors { left: picture.right; right: menu.left; margins: Theme.s2; verticalCenter: parent.verticalCenter }
        spacing: -Theme.u(2)
        TextLine { width: parent.width; text: root.host.uName; font.weight: Font.DemiBold }
        TextLine { width: parent.width; text: root.host.uStatus; font.pixelSize: Theme.textS; color: Theme.inkSoft }
    }
    FALabel {
        id: menu
        objectName: "menuMark"
        anchors { right: belt.left; rightMargin: belt.visible ? Theme.s2 : 0; verticalCenter: parent.verticalCenter }
        width: visible ? Theme.u(14) : 0
        visible: root.host.hasMenu
        text: Chars.angle_down
        ink: Theme.accentText
    }
    BeltPicture {
        id: belt
        anchors { right: parent.right; margins: Theme.s2; verticalCenter: parent.verticalCenter }
        width: visible ? Theme.u(28) : 0
        height: width
        visible: root.host.belt > 0
        belt: root.host.belt
        form: "IconNew"
    }
    MouseArea {
        id: area
        anchors.fill: parent
        onClicked: mouse => root.tapped(Qt.point(mouse.x, mouse.y))
    }
}
