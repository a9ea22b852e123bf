import QtQuick
import Mahjong.Controls

// The frame of a dialog: title row, content, close button. Skins of single dialogs put their content inside.
Item {
    id: root
    required property MPanel host
    default property alias content: contentGroup.data
    property alias contentGroup: contentGroup
    property real padding: Theme.s4

    implicitWidth: Math.max(contentGroup.childrenRect.width + 2 * padding,
                            titleRow.visible ? title.implicitWidth + 2 * Theme.touch : 0, Theme.u(200))
    implicitHeight: titleRow.height + contentGroup.childrenRect.height + 2 * padding
    opacity: host && !host.enabled ? 0.5 : 1

    PanelFrame { anchors.fill: parent }
    MouseArea { anchors.fill: parent } // the panel itself swallows touches
    Item {
        id: titleRow
        width: parent.width
        visible: root.host ? root.host.showTitle : false
        height: visible ? Theme.touch : 0
        TextLine {
            id: title
            anchors.centerIn: parent
            width: Math.min(implicitWidth, parent.width - 2 * Theme.touch)
            text: root.host ? root.host.title : ""
            font.pixelSize: Theme.textL
            font.weight: Font.Bold
        }
        Rectangle {
            anchors.bottom: parent.bottom
            x: root.padding
            width: parent.width - 2 * root.padding
            height: Math.max(1, Theme.u(0.75))
            color: Theme.panelLine
        }
    }
    Item {
        id: contentGroup
        x: root.padding
        y: titleRow.height + root.padding
        width: parent.width - 2 * root.padding
        height: childrenRect.height
    }
    CloseButton {
        id: closeButton
        objectName: "closeButton"
        anchors.right: parent.right
        anchors.top: parent.top
        visible: root.host ? root.host.showCloseButton : false
        onClicked: root.host.closeButtonClicked()
    }
}
