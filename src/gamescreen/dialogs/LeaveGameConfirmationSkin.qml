import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// Along the upper edge: the game goes on while the player thinks it over.
TableDialog {
    id: root
    readonly property LeaveGameConfirmationPopup dialog: host as LeaveGameConfirmationPopup

    contentWidth: Math.min(Theme.u(Ui.isRoomy ? 560 : 400), width - 2 * (margin + Ui.sideInset + padding))
    panelX: (width - panelWidth) / 2
    panelY: 0
    padding: Ui.isRoomy ? Theme.s4 : Theme.u(5)

    Row {
        spacing: Theme.s2
        Column {
            anchors.verticalCenter: parent.verticalCenter
            width: root.contentWidth - buttons.width - parent.spacing
            // A long name is cut, and not the question.
            TextMetrics {
                id: name
                font: question.font
                text: root.dialog.gameName
                elide: Text.ElideRight
                elideWidth: Math.min(0.85 * question.width, 1.7 * question.width - frame.advanceWidth)
            }
            TextMetrics {
                id: frame
                font: question.font
                text: root.dialog.warnMessage.replace(root.dialog.gameName, "")
            }
            DialogText {
                id: question
                objectName: "warnMessage"
                visible: text !== ""
                topPadding: 0
                bottomPadding: 0
                maximumLineCount: 2
                elide: Text.ElideRight
                font.weight: loss.visible ? Font.DemiBold : Font.Medium
                text: root.dialog.warnMessage.replace(root.dialog.gameName, () => name.elidedText)
            }
            DialogText {
                id: loss
                objectName: "loss"
                visible: text !== ""
                topPadding: 0
                bottomPadding: 0
                text: root.dialog.loss
            }
        }
        DialogButtons {
            id: buttons
            anchors.verticalCenter: parent.verticalCenter
            width: root.contentWidth * 0.36
            answers: [{ name: "btnYes", text: Ui.texts.value("UI.Words.Yes"), value: true, primary: !loss.visible },
                      { name: "btnNo", text: Ui.texts.value("UI.Words.No"), value: false, primary: loss.visible }]
            onAnswered: yes => yes ? root.dialog.confirm() : root.dialog.close()
        }
    }
}
