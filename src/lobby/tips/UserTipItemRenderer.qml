import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// One message of the list.
RowCard {
    id: root
    // A {text, date, icon}.
    required property var tip

    height: Theme.u(56)

    Image {
        id: icon
        anchors.verticalCenter: parent.verticalCenter
        x: Theme.s2
        width: Theme.u(40)
        height: width
        source: Ui.picture(root.tip.icon)
        fillMode: Image.PreserveAspectFit
        mipmap: true
    }
    TextLine {
        anchors.verticalCenter: parent.verticalCenter
        x: icon.x + icon.width + Theme.s2
        width: date.x - x - Theme.s2
        wrapMode: Text.Wrap
        maximumLineCount: 2
        elide: Text.ElideRight
        text: root.tip.text
    }
    TextLine {
        id: date
        anchors.verticalCenter: parent.verticalCenter
        anchors.right: parent.right
        anchors.rightMargin: Theme.s3
        text: root.tip.date
        color: Theme.inkSoft
        font.pixelSize: Theme.textS
    }
}
