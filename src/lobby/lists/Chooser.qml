import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// A button that drops a list of entries down, each with a "label". They are called <objectName><index>.
PushButton {
    id: root
    property var entries: []
    property string label
    // What the list may cover.
    required property Item overlay
    property bool open: false
    signal chosen(var entry)

    text: label + "  ▾"
    sidePadding: Theme.s3
    maximumWidth: Theme.u(200)
    onClicked: open = true

    Loader {
        parent: root.overlay
        anchors.fill: parent
        z: 10
        active: root.open
        visible: active
        sourceComponent: MouseArea {
            onClicked: root.open = false

            Rectangle {
                readonly property point corner: root.mapToItem(root.overlay, root.width, root.height + Theme.s1)
                x: Math.max(Theme.s1, corner.x - width)
                y: corner.y
                width: Theme.u(240)
                height: Math.min(list.count * Theme.touch, root.overlay.height - y - Theme.s2)
                radius: Theme.radius
                color: Theme.panel
                border.color: Theme.panelLine

                ListView {
                    id: list
                    anchors.fill: parent
                    clip: true
                    boundsBehavior: Flickable.StopAtBounds
                    model: root.entries
                    delegate: MouseArea {
                        id: choice
                        required property var modelData
                        required property int index
                        objectName: root.objectName + index
                        width: list.width
                        height: Theme.touch
                        onClicked: {
                            root.chosen(modelData)
                            root.open = false
                        }
                        TextLine {
                            readonly property bool isChosen: text === root.label
                            anchors.fill: parent
                            anchors.margins: Theme.s3
                            verticalAlignment: Text.AlignVCenter
                            text: choice.modelData.label
                            color: isChosen || choice.pressed ? Theme.accentText : Theme.ink
                            font.weight: isChosen ? Font.Bold : Font.Normal
                        }
                    }
                }
            }
        }
    }
}
