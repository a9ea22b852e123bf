import QtQuick
import Mahjong.Controls

// The alert box fades in and out; its message is other people's text as often as ours.
Item {
    id: root
    required property ZAlert host
    // The skin is made for an alert that is open already, and a first value is not animated.
    property bool isMade: false
    readonly property bool isUp: isMade && host !== null && host.isOpen
    // At a table the buttons stand beside the text, so that it is as low as it can be.
    readonly property bool isAside: host ? host.isAside : false
    readonly property real beside: isAside ? buttons.width + Theme.s3 : 0
    readonly property real padding: isAside ? Theme.s1 : Theme.s6
    readonly property real textFrom: isAside ? Theme.s2 : padding
    readonly property real widest: Math.min(host ? host.asidePlace.width || host.maxWidth : 0, Theme.u(isAside ? 400 : 440))

    implicitWidth: Math.min(widest, beside + textFrom + padding + Math.max(Theme.u(isAside ? 0 : 212), message.implicitWidth,
                                                                           title.implicitWidth, isAside ? 0 : buttons.width))
    implicitHeight: isAside ? Math.max(column.height, buttons.height) + 2 * padding
                            : column.height + buttons.height + Theme.s4 + Theme.s3 + 2 * padding
    opacity: !isUp ? 0 : host.enabled ? 1 : 0.5
    scale: isUp ? 1 : 0.97
    Component.onCompleted: isMade = true
    Behavior on opacity { NumberAnimation { duration: 140; easing.type: Easing.OutQuad } }
    Behavior on scale { NumberAnimation { duration: 140; easing.type: Easing.OutQuad } }

    PanelFrame { anchors.fill: parent }
    MouseArea { anchors.fill: parent }
    Column {
        id: column
        x: root.textFrom
        y: root.isAside ? (root.height - height) / 2 : root.padding
        width: root.width - x - root.padding - root.beside
        spacing: root.isAside ? 0 : Theme.s3

        TextLine {
            id: title
            width: parent.width
            visible: root.host ? root.host.showTitle : false
            text: root.host ? root.host.title : ""
            font.pixelSize: root.isAside ? Theme.textS : Theme.textL
            font.weight: Font.Bold
        }
        TallContent {
            width: parent.width
            TextLine {
                id: message
                objectName: "message"
                width: parent.width
                wrapMode: Text.Wrap
                lineHeight: root.isAside ? 0.95 : 1.15
                font.pixelSize: root.isAside ? Theme.textS : Theme.textM
                text: root.host ? root.host.message : ""
            }
        }
    }
    Row {
        id: buttons
        objectName: "buttonsContainer"
        anchors { right: parent.right; rightMargin: root.padding }
        y: root.isAside ? (root.height - height) / 2 : root.height - root.padding - height
        spacing: Theme.s2
        Repeater {
            model: root.host ? root.host.buttons : []
            PushButton {
                required property var modelData
                objectName: "alertButton" + modelData.flag
                // Four of them are wider than a narrow alert.
                width: Math.min(implicitWidth, (root.widest - 2 * root.padding + buttons.spacing) / root.host.buttons.length - buttons.spacing)
                isLow: root.isAside
                text: modelData.label
                primary: modelData.flag === root.host.lit
                onClicked: root.host.buttonPressed(modelData.flag)
            }
        }
    }
    CloseButton {
        objectName: "closeButton"
        anchors.right: parent.right
        visible: root.host ? root.host.showCloseButton : false
        onClicked: root.host.closeButtonClicked()
    }
}
