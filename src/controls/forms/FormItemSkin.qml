import QtQuick
import Mahjong.Controls

// One row of a form: sequence label, label, content, and help or, when the row is in error, what is wrong.
Item {
    id: root
    property alias sequenceLabel: sequenceLabelDisplay.text
    property alias label: labelDisplay.text
    default property alias content: contentGroup.data
    property alias helpContent: helpContentGroup.data
    property bool required: false
    property string errorString
    property url requiredIndicatorSource
    property url errorIndicatorSource
    // Nothing is drawn behind until there is a colour.
    property var backgroundColor
    property real backgroundAlpha: 1

    readonly property bool inError: enabled && errorString !== ""
    readonly property real sequenceWidth: sequenceLabelDisplay.implicitWidth
    readonly property real labelWidth: labelDisplay.implicitWidth
    readonly property FormSkin form: parent ? parent.parent as FormSkin : null
    readonly property real gap: Theme.s2

    implicitWidth: row1.width
    implicitHeight: row1.height
    opacity: enabled ? 1 : 0.5

    Rectangle {
        id: background
        anchors.fill: parent
        visible: root.backgroundColor !== undefined
        color: root.backgroundColor || "transparent"
        opacity: root.backgroundAlpha
    }
    Row {
        id: row1
        spacing: root.gap
        TextLine {
            id: sequenceLabelDisplay
            anchors.verticalCenter: parent.verticalCenter
            width: root.form ? root.form.sequenceWidth : root.sequenceWidth
            visible: width > 0
        }
        TextLine {
            id: labelDisplay
            anchors.verticalCenter: parent.verticalCenter
            width: root.form ? root.form.labelWidth : root.labelWidth
            color: Theme.inkSoft
        }
        Item {
            id: contentGroup
            anchors.verticalCenter: parent.verticalCenter
            width: childrenRect.width
            height: childrenRect.height
        }
        Image {
            id: indicatorDisplay
            objectName: "indicatorDisplay"
            anchors.verticalCenter: parent.verticalCenter
            visible: (root.inError || root.required) && String(source) !== ""
            source: root.inError ? root.errorIndicatorSource : root.required ? root.requiredIndicatorSource : ""
        }
        Item {
            id: helpContentGroup
            anchors.verticalCenter: parent.verticalCenter
            visible: !root.inError
            width: childrenRect.width
            height: childrenRect.height
        }
        TextLine {
            id: errorTextDisplay
            objectName: "errorTextDisplay"
            anchors.verticalCenter: parent.verticalCenter
            visible: root.inError
            text: root.errorString
            color: Theme.danger
        }
    }
}
