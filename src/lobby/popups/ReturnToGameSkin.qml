import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

QuestionPanel {
    readonly property ReturnToGame dialog: host as ReturnToGame

    picture: "roundWind_e"
    text: dialog.gameToReturnMessage
    answers: [{ name: "btnAgree", text: Ui.texts.value("UI.Basic.YES"), action: dialog.REJOIN, joins: true },
              { name: "btnDecline", text: Ui.texts.value("Lobby.Dialog.NoChips.DoItLater"), action: dialog.DECLINE }]
    onAnswered: action => dialog.act(action)
}
