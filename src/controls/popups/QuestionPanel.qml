import QtQuick
import Mahjong.Controls

// A panel that asks something: a picture, a caption and a text beside it, the answers below.
MPanelSkin {
    id: root
    property string picture
    property string caption
    property string text
    // {name, text, action}, yes before no, as in the alerts.
    // With `joins` it leads to a table.
    property var answers: []
    // Which of them stands out: the harmless one where another loses something.
    property int lit: 0
    signal answered(string action)

    implicitWidth: !host.isAside ? Theme.u(picture !== "" ? 440 : 400)
                                 : Math.min(host.asidePlace.width || Window.width, Theme.u(460),
                                            buttons.width + 4 * padding + Math.max(head.implicitWidth, words.implicitWidth))
    padding: host.isAside ? Theme.s1 : Theme.s4

    // Where it stands aside it is as low as it can be.
    Grid {
        width: root.width - 2 * root.padding
        spacing: root.padding
        columns: root.host.isAside ? 2 : 1
        horizontalItemAlignment: Grid.AlignRight
        verticalItemAlignment: Grid.AlignVCenter
        Row {
            width: parent.width - (root.host.isAside ? buttons.width + parent.spacing : 0)
            leftPadding: root.host.isAside ? root.padding : 0
            spacing: Theme.s4
            Image {
                id: image
                width: Theme.u(72)
                height: width
                visible: root.picture !== "" && !root.host.isAside
                source: Ui.largePicture(root.picture)
                fillMode: Image.PreserveAspectFit
                mipmap: true
            }
            TallContent {
                width: parent.width - parent.leftPadding - (image.visible ? image.width + parent.spacing : 0)
                anchors.verticalCenter: parent.verticalCenter
                Column {
                    width: parent.width
                    spacing: root.host.isAside ? 0 : Theme.s2
                    TextLine {
                        id: head
                        objectName: "questionCaption"
                        width: parent.width
                        visible: text !== ""
                        wrapMode: Text.Wrap
                        text: root.caption
                        font.pixelSize: root.host.isAside ? Theme.textS : Theme.textL
                        font.weight: Font.Bold
                    }
                    TextLine {
                        id: words
                        objectName: "questionText"
                        width: parent.width
                        visible: text !== ""
                        wrapMode: Text.Wrap
                        lineHeight: root.host.isAside ? 0.95 : 1.15
                        font.pixelSize: root.host.isAside ? Theme.textS : Theme.textM
                        text: root.text
                    }
                }
            }
        }
        Row {
            id: buttons
            spacing: Theme.s2
            Repeater {
                model: root.answers
                JoinButton {
                    required property var modelData
                    required property int index
                    objectName: modelData.name
                    primary: index === root.lit
                    joins: modelData.joins ?? false
                    isLow: root.host.isAside
                    text: modelData.text
                    onClicked: root.answered(modelData.action)
                }
            }
        }
    }
}
