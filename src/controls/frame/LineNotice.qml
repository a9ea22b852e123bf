import QtQuick
import Mahjong.Controls

// Says that the server can't be reached. It takes no touch and lies where nothing is read or tapped: at a table on
// the rim over the round's badge, elsewhere at the lower edge.
Item {
    id: root
    property bool isAtTable: false

    Rectangle {
        objectName: "lineNotice"
        x: root.isAtTable ? Math.round(root.height * (Ui.isRoomy ? 0.08 : 0.142)) : Math.round((root.width - width) / 2)
        y: root.isAtTable ? Theme.u(2) : root.height - height - Theme.u(2)
        width: row.width + 2 * Theme.s2
        height: row.height + Theme.s1
        radius: Theme.radius
        color: Theme.danger
        Row {
            id: row
            anchors.centerIn: parent
            spacing: Theme.s1
            FALabel {
                anchors.verticalCenter: parent.verticalCenter
                text: Chars.unlink
                ink: Theme.ivory
                font.pixelSize: Theme.textS
            }
            TextLine {
                width: Math.min(implicitWidth, root.isAtTable ? Theme.u(100) : root.width)
                wrapMode: Text.Wrap
                text: Ui.texts.value("UI.Words.LineLost")
                color: Theme.ivory
                font.pixelSize: Theme.textS
                lineHeight: 0.9
            }
        }
    }
}
