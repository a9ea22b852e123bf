import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// Before a win that the server has not told of.
TableDialog {
    id: root
    contentWidth: Theme.u(Ui.isRoomy ? 250 : 190)

    DialogText {
        objectName: "question"
        text: Ui.texts.value("Game.Dialog.Mahjong.Untold")
    }
    DialogButtons {
        answers: [{ name: "btnYes", text: Ui.texts.value("UI.Words.Yes"), value: true },
                  { name: "btnNo", text: Ui.texts.value("UI.Words.No"), value: false, primary: true }]
        onAnswered: yes => root.host.close(yes)
    }
}
