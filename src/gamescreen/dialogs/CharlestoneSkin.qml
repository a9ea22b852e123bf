import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

TableDialog {
    id: root
    readonly property CharlestonePopup dialog: host as CharlestonePopup

    contentWidth: Theme.u(Ui.isRoomy ? 250 : 156)

    DialogText {
        objectName: "charlestoneText"
        text: root.dialog.text
    }
    DialogButtons {
        visible: root.dialog.currentState === "control" && root.dialog.hasPutButton
        answers: [{ name: "btnPut", text: Ui.texts.value("Game.Dialog.Charlestone.Put"), primary: true }]
        onAnswered: root.dialog.put()
    }
    DialogButtons {
        visible: root.dialog.currentState === "confirm"
        answers: [{ name: "btnYes", text: Ui.texts.value("UI.Words.Yes"), value: true, primary: true },
                  { name: "btnNo", text: Ui.texts.value("UI.Words.No"), value: false }]
        onAnswered: yes => root.dialog.confirm(yes)
    }
    DialogButtons {
        visible: root.dialog.currentState === "opposite"
        answers: [{ name: "btn1", text: "1", value: 1 }, { name: "btn2", text: "2", value: 2 },
                  { name: "btn3", text: "3", value: 3 }]
        onAnswered: count => root.dialog.passAcross(count)
    }
    DialogButtons {
        visible: root.dialog.currentState === "opposite"
        answers: [{ name: "submit", text: Ui.texts.value("UI.Words.None") }]
        onAnswered: root.dialog.passAcross(0)
    }
}
