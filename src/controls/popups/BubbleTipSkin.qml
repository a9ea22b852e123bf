import QtQuick
import Mahjong.Controls

// A toast: a picture and our own text, at most 400 pixels wide at the reference density.
Item {
    id: root
    required property BubbleTip host
    readonly property real padding: Theme.s3

    implicitWidth: row.width + 2 * padding + Theme.s2
    implicitHeight: Math.max(row.height + 2 * padding, Theme.touch) + Theme.s1

    PanelFrame {
        id: frame
        // Stands out from the cards that it may lie on.
        color: Theme.feltDark
        anchors.fill: parent
        anchors.rightMargin: Theme.s2
        anchors.topMargin: Theme.s1
    }
    Rectangle {
        x: 0
        width: Theme.u(4)
        anchors.top: frame.top
        anchors.bottom: frame.bottom
        anchors.margins: Theme.radius
        radius: width / 2
        color: Theme.accent
    }
    Row {
        id: row
        x: root.padding
        anchors.verticalCenter: frame.verticalCenter
        spacing: Theme.s2
        Image {
            anchors.verticalCenter: parent.verticalCenter
            visible: status === Image.Ready
            width: visible ? Theme.u(24) : 0
            height: Theme.u(24)
            fillMode: Image.PreserveAspectFit
            source: root.host && root.host.icon ? Ui.picture(root.host.icon) : ""
        }
        Item {
            anchors.verticalCenter: parent.verticalCenter
            // Where the lines end.
            width: Math.ceil(words.contentWidth)
            height: words.height
            TextLine {
                id: words
                objectName: "toastText"
                width: Math.min(implicitWidth, Theme.u(260))
                wrapMode: Text.Wrap
                textFormat: Text.StyledText
                color: Theme.ivory
                text: root.host ? root.host.message : ""
            }
        }
    }
    MouseArea {
        anchors.fill: frame
        onClicked: root.host.tapped()
    }
}
