import QtQuick
import Mahjong.Controls

// A toast: a picture and our own text, at most 400 pixels wide at the reference density. A single notice is as flat as
// it can be.
Item {
    id: root
    required property BubbleTip host
    readonly property bool isFlat: host ? host.room > 0 : false
    readonly property real padding: isFlat ? Theme.s2 : Theme.s3
    readonly property string glyph: ({ iconLamp: "\uf0eb", iconQuestion: "\uf059", iconUnderConstruction: Chars.clock,
                                       iconExclamation: "\uf06a" })[host ? host.icon : ""] || ""

    implicitWidth: row.width + 2 * padding + (isFlat ? 0 : Theme.s2)
    implicitHeight: isFlat ? Math.max(row.height + Theme.s1, Theme.u(26)) : Math.max(row.height + 2 * padding, Theme.touch) + Theme.s1

    PanelFrame {
        id: frame
        // Stands out from the cards that it may lie on.
        color: Theme.feltDark
        anchors.fill: parent
        anchors.rightMargin: root.isFlat ? 0 : Theme.s2
        anchors.topMargin: root.isFlat ? 0 : Theme.s1
    }
    Rectangle {
        visible: !root.isFlat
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
            source: root.host && root.host.icon && !root.glyph ? Ui.picture(root.host.icon) : ""
        }
        FALabel {
            anchors.verticalCenter: parent.verticalCenter
            visible: text !== ""
            text: root.glyph
            font.pixelSize: Theme.textM
            ink: Theme.accent
        }
        Item {
            anchors.verticalCenter: parent.verticalCenter
            // Where the lines end.
            width: Math.ceil(words.contentWidth)
            height: words.height
            MarkupText {
                id: words
                objectName: "toastText"
                width: Math.min(implicitWidth, root.isFlat ? root.host.room - Theme.u(48) : Theme.u(260))
                font.pixelSize: root.isFlat ? Theme.textS : Theme.textM
                wrapMode: Text.Wrap
                // A sender's name may be as long as he likes.
                maximumLineCount: 6
                elide: Text.ElideRight
                color: Theme.ivory
                markup: root.host ? root.host.message : ""
            }
        }
    }
    MouseArea {
        anchors.horizontalCenter: frame.horizontalCenter
        anchors.top: frame.top
        width: frame.width
        height: Math.max(frame.height, Theme.touch)
        onClicked: root.host.tapped()
    }
}
