import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A button on a board of the table.
Item {
    id: root
    required property ResultsButton host

    implicitWidth: 320
    implicitHeight: 156

    Rectangle {
        anchors.fill: parent
        anchors.topMargin: 28
        anchors.bottomMargin: 28
        radius: 22
        color: Theme.accent
        border.width: 4
        border.color: Theme.accentDark
        TextLine {
            anchors.fill: parent
            anchors.margins: 22
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
            text: Ui.texts.value(root.host.textKey)
            color: Theme.accentInk
            font.pixelSize: 48
            font.weight: Font.Bold
            fontSizeMode: Text.HorizontalFit
        }
    }
}
