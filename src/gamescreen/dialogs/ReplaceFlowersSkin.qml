import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

TableDialog {
    id: root
    readonly property ReplaceFlowers dialog: host as ReplaceFlowers

    // Most players replace all that they hold.
    function choices(highest) {
        const list = []
        for (let count = 1; count <= highest; ++count)
            list[count - 1] = { name: "btn" + count, text: count, value: count, primary: count === highest }
        return list
    }

    contentWidth: Theme.u(Ui.isRoomy ? 270 : 188)

    DialogText {
        objectName: "cnt"
        bottomPadding: 0
        font.weight: Font.Bold
        text: root.dialog.countLine
    }
    DialogText {
        topPadding: 0
        text: Ui.texts.value("Game.Dialog.ReplaceFlowers.Text1")
    }
    DialogButtons {
        columns: Math.max(1, Math.min(root.dialog.highestChoice, 4))
        answers: root.choices(root.dialog.highestChoice)
        onAnswered: count => root.dialog.choose(count)
    }
    DialogButtons {
        answers: [{ name: "btnNone", text: Ui.texts.value("UI.Words.None") }]
        onAnswered: root.dialog.choose(0)
    }
}
