import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

MPanelSkin {
    id: root
    readonly property EmailConfirmPopup dialog: host as EmailConfirmPopup
    readonly property bool asks: dialog.state === "normal"

    function submit() { dialog.act(dialog.CHANGE_EMAIL, tiEmail.text) }

    implicitWidth: Theme.u(420)

    Column {
        width: root.width - 2 * root.padding
        spacing: Theme.s3

        TextLine {
            objectName: root.asks ? "emailQuestion" : "emailThanks"
            width: parent.width
            wrapMode: Text.Wrap
            lineHeight: 1.15
            text: root.dialog.text
        }
        TextField {
            id: tiEmail
            objectName: "tiEmail"
            width: parent.width
            visible: root.asks
            caption: Ui.texts.value("UI.Words.Email")
            inputMethodHints: Qt.ImhEmailCharactersOnly | Qt.ImhNoAutoUppercase | Qt.ImhNoPredictiveText
            text: root.dialog.email
            onAccepted: root.submit()
        }
        Row {
            anchors.right: parent.right
            spacing: Theme.s2
            PushButton {
                objectName: "btnSubmit"
                visible: root.asks
                primary: true
                busy: root.dialog.isWaiting
                text: Ui.texts.value("UI.Words.Send")
                onClicked: root.submit()
            }
            PushButton {
                objectName: "btnClose"
                primary: !root.asks
                text: Ui.texts.value("UI.Words.Close")
                onClicked: root.dialog.act(root.dialog.CLOSE)
            }
        }
    }
}
