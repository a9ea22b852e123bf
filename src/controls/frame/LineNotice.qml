import QtQuick
import Mahjong.Controls

// Says that the server can't be reached. It takes no touch and lies at the lower edge, at a table where no moves are
// tapped.
Item {
    id: root
    property bool isAtTable: false
    // The moves stand at the right edge, and not in the lower corner.
    property bool hasCorner: false

    Rectangle {
        objectName: "lineNotice"
        x: Math.round(root.width / 2 - width * (!root.isAtTable ? 0.5 : root.hasCorner ? 0 : 1))
        y: root.height - height - Theme.u(2)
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
                width: Math.min(implicitWidth, root.width * (root.isAtTable ? 0.4 : 0.9))
                wrapMode: Text.Wrap
                text: Ui.texts.value("UI.Words.LineLost")
                color: Theme.ivory
                font.pixelSize: Theme.textS
                lineHeight: 0.9
            }
        }
    }
}
