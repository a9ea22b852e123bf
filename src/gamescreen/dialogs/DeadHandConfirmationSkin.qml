import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

TableDialog {
    id: root
    readonly property DeadHandConfirmationPopup dialog: host as DeadHandConfirmationPopup
    readonly property real gap: 20

    contentWidth: Theme.u(Ui.isRoomy ? 250 : 156)
    panelX: dialog.side === "e" ? dialog.pointer.x - gap - panelWidth
          : dialog.side === "w" ? dialog.pointer.x + gap
          : (dialog.side === "n" ? dialog.pointer.x : width / 2) - panelWidth / 2
    panelY: dialog.side === "n" ? dialog.pointer.y + gap
          : (dialog.side === "e" || dialog.side === "w" ? dialog.pointer.y : height / 2) - panelHeight / 2

    DialogText {
        objectName: "question"
        maximumLineCount: 8
        elide: Text.ElideRight
        text: root.dialog.question
    }
    DialogButtons {
        answers: [{ name: "btnYes", text: Ui.texts.value("UI.Words.Yes"), value: true },
                  { name: "btnNo", text: Ui.texts.value("UI.Words.No"), value: false, primary: true }]
        onAnswered: yes => yes ? root.dialog.confirm() : root.dialog.close()
    }
}
