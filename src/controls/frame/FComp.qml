import QtQuick
import Mahjong.Controls

// A caption and its value side by side in a rounded box.
Item {
    id: root
    property alias labelText: lLabel.text
    property alias valueText: lValue.text
    default property alias content: contentGroup.data
    readonly property int r: Math.floor(8 * Ui.applicationDPI / 160)

    implicitWidth: Math.min(350, hg.width)
    implicitHeight: hg.height

    Rectangle {
        id: rBorder
        anchors.fill: parent
        radius: root.r
        color: Theme.feltLight
    }
    Rectangle {
        id: rBackground
        anchors.fill: parent
        anchors.margins: Math.max(1, Theme.u(1))
        radius: root.r
        color: Theme.feltDark
    }
    Row {
        id: hg
        spacing: root.r
        TextLine {
            id: lLabel
            topPadding: 1.28 * root.r
            bottomPadding: root.r
            leftPadding: root.r
            color: Theme.ivorySoft
            font.pixelSize: Ui.fontSize(Ui.isTablet ? "textScrM" : "textScrL")
        }
        TextLine {
            id: lValue
            topPadding: 1.28 * root.r
            bottomPadding: root.r
            rightPadding: root.r
            width: Math.min(implicitWidth, 350 - lLabel.width - root.r)
            color: Theme.ivory
            font: lLabel.font
        }
    }
    Item {
        id: contentGroup
        anchors.fill: parent
    }
}
