import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// The rule variants of the edition, one of them chosen.
ListView {
    id: root
    required property GamesList host
    property bool explained: false

    objectName: "typesList"
    clip: true
    boundsBehavior: Flickable.StopAtBounds
    model: host.gameTypes

    Rectangle {
        // Says that there is more.
        parent: root
        anchors.right: parent.right
        y: root.visibleArea.yPosition * root.height
        width: Theme.u(3)
        height: root.visibleArea.heightRatio * root.height
        radius: width / 2
        visible: root.visibleArea.heightRatio < 1
        color: Theme.accentDark
    }
    delegate: Rectangle {
        id: entry
        required property var modelData
        readonly property bool chosen: modelData.data == root.host.selectedType
        objectName: "gameType" + modelData.data
        width: root.width
        height: Math.max(Theme.touch, words.height + Theme.s2)
        radius: Theme.radius
        color: chosen ? Theme.accent : area.pressed ? Theme.feltLight : "transparent"
        Column {
            id: words
            anchors.verticalCenter: parent.verticalCenter
            x: Theme.s3
            width: parent.width - 2 * x
            TextLine {
                width: parent.width
                text: entry.modelData.label
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: Theme.textS
                color: entry.chosen ? Theme.accentInk : Theme.ivory
                font.weight: Font.DemiBold
            }
            TextLine {
                width: parent.width
                visible: root.explained
                wrapMode: Text.Wrap
                text: entry.modelData.toolTip
                color: entry.chosen ? Theme.accentInk : Theme.ivorySoft
                font.pixelSize: Theme.textS
            }
        }
        MouseArea {
            id: area
            anchors.fill: parent
            onClicked: root.host.typeSelected(entry.modelData)
        }
    }
}
