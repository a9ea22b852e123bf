import QtQuick
import Mahjong.Controls

// A line to type in, with its caption inside. `field` is the FormField that keeps its text and mark; what has
// been filled in since is no gap any more.
Item {
    id: root
    property FormField field
    property string caption
    property alias input: input
    property alias text: input.text
    property alias echoMode: input.echoMode
    property alias inputMethodHints: input.inputMethodHints
    // Of what is typed; a text that is put here may be longer.
    property int maximumLength: 32767
    property int held: 0
    property bool showsGaps: true
    // On dark ground it stays dark until it is touched.
    property bool isDark: false
    readonly property bool isNight: isDark && !input.activeFocus
    readonly property bool inError: showsGaps && input.text === "" && field ? field.errorString !== "" : false
    signal accepted

    implicitWidth: Theme.u(240)
    implicitHeight: Theme.touch
    opacity: enabled ? 1 : 0.6

    function hold(text) {
        if (input.text === text)
            return
        held = Math.max(held, text.length)
        input.text = text
        held = text.length
    }
    function takeFocus() {
        input.focus = false
        input.forceActiveFocus()
    }

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: root.isNight ? "#26f8f1e0" : "#fffcf4"
        border.width: Math.max(1, Theme.u(input.activeFocus || root.inError ? 2 : 1))
        border.color: root.inError ? Theme.danger : input.activeFocus ? Theme.accent : root.isNight ? "#59f8f1e0" : Theme.panelLine
    }
    TextLine {
        id: label
        readonly property bool raised: input.activeFocus || input.text !== "" || input.preeditText !== ""
        x: root.isNight ? Theme.s2 : Theme.s3
        y: raised ? Theme.u(4) : (root.height - height) / 2
        width: root.width - 2 * x - (mark.visible ? mark.width + Theme.s1 : 0)
        text: root.caption
        font.pixelSize: raised ? Theme.u(11) : Theme.textM
        verticalAlignment: Text.AlignVCenter
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: Theme.u(10)
        color: root.inError ? Theme.danger : root.isNight ? Theme.ivorySoft : Theme.inkSoft
        Behavior on y { NumberAnimation { duration: 90 } }
    }
    TextLine {
        id: mark
        anchors.right: parent.right
        anchors.rightMargin: Theme.s3
        anchors.verticalCenter: parent.verticalCenter
        visible: root.inError
        text: root.field ? root.field.errorString : ""
        color: Theme.danger
        font.pixelSize: Theme.textXL
        font.weight: Font.Bold
    }
    // The letters keep off the edges, which are to be tapped all the same.
    MouseArea {
        anchors.fill: parent
        onClicked: input.forceActiveFocus()
    }
    TextInput {
        id: input
        anchors.fill: parent
        anchors.leftMargin: Theme.s3
        anchors.rightMargin: Theme.s3 + (mark.visible ? mark.width : 0)
        topPadding: Theme.u(14)
        verticalAlignment: TextInput.AlignVCenter
        clip: true
        activeFocusOnTab: true
        maximumLength: Math.max(root.maximumLength, root.held)
        color: root.isNight ? Theme.ivory : Theme.ink
        selectionColor: Theme.accent
        selectedTextColor: Theme.accentInk
        selectByMouse: true
        passwordCharacter: "●"
        font.family: Theme.family
        font.pixelSize: Theme.textM
        onTextChanged: if (root.field) root.field.text = text
        onAccepted: root.accepted()
    }
    Connections {
        target: root.field
        function onTextChanged() { root.hold(root.field.text) }
    }
    // Another field brings its own text.
    onFieldChanged: if (field) hold(field.text)
    Component.onCompleted: if (field) hold(field.text)
}
