import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A dialog over the running game. It stands at the right edge under the thumb, above the own hand and beside
// the discards; every touch outside its panel reaches the table.
Item {
    id: root
    required property MPanel host
    default property alias content: column.data
    property alias contentWidth: column.width
    property real padding: Ui.isRoomy ? Theme.s4 : Theme.s2
    // Where the panel would like to stand.
    property real panelX: width
    property real panelY: height
    readonly property alias panelWidth: panel.width
    readonly property alias panelHeight: panel.height
    // The own hand begins below, with its raised tiles.
    readonly property real handTop: height * 0.77
    readonly property real margin: Ui.isRoomy ? Theme.s4 : Theme.s1

    implicitWidth: Window.width
    implicitHeight: Window.height

    PanelFrame {
        id: panel
        objectName: "dialogPanel"
        readonly property real edge: root.margin + Ui.sideInset
        x: Math.round(Math.max(edge, Math.min(root.panelX, root.width - edge - width)))
        y: Math.round(Math.max(root.margin, Math.min(root.panelY, root.handTop - height)))
        width: column.width + 2 * root.padding
        height: column.y + column.height + root.padding

        MouseArea { anchors.fill: parent }
        TextLine {
            id: title
            x: root.padding
            width: column.width + root.padding - closeButton.width + Theme.s2
            height: Math.max(closeButton.implicitHeight, implicitHeight + Theme.s3)
            visible: root.host.showTitle
            verticalAlignment: Text.AlignVCenter
            wrapMode: Text.Wrap
            font.weight: Font.Bold
            font.pixelSize: Ui.isRoomy ? Theme.textL : Theme.u(13)
            text: root.host.title
        }
        CloseButton {
            id: closeButton
            objectName: "closeButton"
            anchors.right: parent.right
            height: title.height
            visible: root.host.showCloseButton
            onClicked: root.host.closeButtonClicked()
        }
        Column {
            id: column
            x: root.padding
            y: root.host.showTitle ? title.height : root.padding
            spacing: Ui.isRoomy ? Theme.s2 : Theme.s1
        }
    }
}
