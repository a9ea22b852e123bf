import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

MPanelSkin {
    id: root
    readonly property SubmitTerms dialog: host as SubmitTerms
    implicitWidth: Theme.u(400)

    Column {
        width: root.width - 2 * root.padding
        spacing: Theme.s4

        MarkupText {
            id: message
            objectName: "termsMessage"
            width: parent.width
            wrapMode: Text.Wrap
            lineHeight: 1.2
            linkColor: Theme.accentText
            onLinkActivated: link => root.dialog.linkClicked(link)
            // Read once; it stays as it is when the language changes.
            Component.onCompleted: markup = Ui.texts.value("Lobby.Dialog.SubmitTerms.Message")
        }
        Row {
            anchors.right: parent.right
            spacing: Theme.s2
            PushButton {
                objectName: "btnAgree"
                primary: true
                busy: root.dialog.isWaiting
                text: Ui.texts.value("UI.Words.Agree")
                onClicked: root.dialog.agree()
            }
            PushButton {
                objectName: "btnDecline"
                text: Ui.texts.value("UI.Words.Decline")
                onClicked: root.dialog.decline()
            }
        }
    }
}
