import QtQuick
import Mahjong.Controls

// The bar above a screen: the way back, a title, and at the right whatever the skin puts in.
Item {
    id: root
    property alias title: title.text
    default property alias extras: extras.data
    signal back

    width: parent.width
    height: Theme.touch + Theme.s2

    BackButton {
        id: btnBack
        anchors.verticalCenter: parent.verticalCenter
        onClicked: root.back()
    }
    TextLine {
        id: title
        objectName: "title"
        anchors.verticalCenter: parent.verticalCenter
        x: btnBack.width
        width: extras.x - x - Theme.s1
        color: Theme.ivory
        font.pixelSize: Theme.textL
        font.weight: Font.Bold
    }
    Row {
        id: extras
        anchors.right: parent.right
        anchors.rightMargin: Theme.s2
        anchors.verticalCenter: parent.verticalCenter
        spacing: Theme.s1
    }
}
