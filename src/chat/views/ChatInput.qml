import QtQuick
import Mahjong.Chat
import Mahjong.Controls

// The line to write in and the button that sends it.
Item {
    id: root
    required property ChatUI host
    readonly property bool sendAvailable: messageInput.input.text !== "" || messageInput.input.preeditText !== ""
    readonly property bool hasFocus: messageInput.input.activeFocus
    property bool hasButton: true
    property alias isDark: messageInput.isDark
    // Whoever has sent a message may want to write another.
    property bool keepsFocus: true
    implicitHeight: Theme.touch
    enabled: host.hasChat

    function send() {
        // A word that the keyboard still offers to change belongs to the text.
        Qt.inputMethod.commit() // qmllint disable type
        host.send()
        if (!keepsFocus)
            leave()
    }
    function enter() { messageInput.input.forceActiveFocus() }
    function leave() { messageInput.input.focus = false }
    Binding { target: root.host; property: "isComposing"; value: messageInput.input.preeditText !== "" }
    Connections {
        target: root.host
        function onAddressed() { root.enter() }
    }

    TextField {
        id: messageInput
        objectName: "messageInput"
        width: root.hasButton ? btnSend.x - Theme.s2 : root.width
        field: root.host.messageInput
        maximumLength: root.host.longestText
        caption: Ui.texts.value("UI.Words.Message")
        onAccepted: root.send()
        input.onActiveFocusChanged: root.host.focusChanged(input.activeFocus)
        input.EnterKey.type: Qt.EnterKeySend
    }
    Rectangle {
        anchors.fill: btnSend
        visible: root.hasButton
        radius: Theme.radius
        color: Theme.accent
        opacity: btnSend.enabled ? 1 : 0.4
    }
    FAButton {
        id: btnSend
        objectName: "btnSend"
        anchors.right: parent.right
        visible: root.hasButton
        width: Theme.touch
        height: Theme.touch
        cornerRadius: Theme.radius
        enabled: root.sendAvailable
        icon: Chars.location_arrow
        color: Theme.accentInk
        onClicked: root.send()
    }
}
