import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

QuestionPanel {
    readonly property TourNewRoundConfirmation dialog: host as TourNewRoundConfirmation

    picture: "assets.dpi640.kubok"
    caption: Ui.texts.value("Lobby.Dialog.TourNewRound.Title")
    text: dialog.text
    answers: [{ name: "btnJoin", text: Ui.texts.value("UI.Words.Join"), action: dialog.JOIN, joins: true },
              { name: "btnCancel", text: Ui.texts.value("Lobby.Dialog.NoChips.DoItLater"), action: dialog.CANCEL }]
    // A game that he plays would go on without him.
    lit: dialog.leavesGame ? 1 : 0
    onAnswered: action => dialog.act(action)
}
