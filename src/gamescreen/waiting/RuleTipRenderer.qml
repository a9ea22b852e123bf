import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// One rule tip. One that has more to say says it at a tap.
Item {
    id: root
    required property var modelData
    readonly property bool hasMore: modelData.descrFull !== ""
    property bool isExpanded: false

    implicitHeight: words.y + words.height

    Image {
        id: icon
        width: Theme.u(Ui.isRoomy ? 40 : 26)
        height: width
        source: Ui.largePicture(root.modelData.icon)
        fillMode: Image.PreserveAspectFit
        mipmap: true
    }
    TextLine {
        anchors { left: icon.right; right: parent.right; leftMargin: Theme.s2; verticalCenter: icon.verticalCenter }
        text: root.modelData.title
        color: Theme.accent
        font.pixelSize: Ui.isRoomy ? Theme.textL : Theme.textM
        font.weight: Font.Bold
    }
    Column {
        id: words
        y: icon.height
        width: parent.width
        TextLine {
            width: parent.width
            wrapMode: Text.Wrap
            text: root.isExpanded ? root.modelData.descrFull : root.modelData.descr
            color: Theme.ivory
            font.pixelSize: Ui.isRoomy ? Theme.textM : Theme.textS
        }
        FALabel { visible: root.hasMore && !root.isExpanded; text: Chars.angle_down; ink: Theme.accent }
    }
    MouseArea {
        anchors.fill: parent
        enabled: root.hasMore
        onClicked: root.isExpanded = !root.isExpanded
    }
}
