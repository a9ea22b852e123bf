import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

MPanelSkin {
    id: root
    readonly property ArchiveLinkPopup dialog: host as ArchiveLinkPopup

    implicitWidth: Theme.u(420)

    Column {
        width: root.width - 2 * root.padding
        spacing: Theme.s2

        TextLine {
            width: parent.width
            text: root.dialog.gameName
            font.weight: Font.Bold
        }
        TextLine {
            width: parent.width
            wrapMode: Text.Wrap
            text: Ui.texts.value("Lobby.Dialog.ArchiveLink.Text")
        }
        Rectangle {
            width: parent.width
            height: link.height + 2 * Theme.s2
            radius: Theme.radius
            color: Theme.panelShade
            TextLine {
                id: link
                objectName: "archiveLink"
                anchors.centerIn: parent
                width: parent.width - 2 * Theme.s2
                wrapMode: Text.WrapAnywhere
                text: root.dialog.link
                font.pixelSize: Theme.u(13)
            }
        }
        Row {
            anchors.right: parent.right
            spacing: Theme.s2
            PushButton {
                objectName: "btnCopy"
                primary: true
                text: Ui.texts.value(root.dialog.isCopied ? "Lobby.Dialog.ArchiveLink.Copied" : "Lobby.Dialog.ArchiveLink.Copy")
                onClicked: root.dialog.copyLink()
            }
            PushButton {
                objectName: "btnSubmit"
                text: Ui.texts.value("UI.Words.Close")
                onClicked: root.dialog.submit()
            }
        }
    }
}
