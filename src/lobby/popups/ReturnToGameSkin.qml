import QtQuick
import Mahjong.Native

QuestionPanel {
    picture: "roundWind_e"
    text: host.gameToReturnMessage
    answers: [{ name: "btnDecline", text: Ui.texts.value("Lobby.Dialog.NoChips.DoItLater"), action: "declineRejoinGame" },
              { name: "btnAgree", text: Ui.texts.value("UI.Words.Return"), action: "rejoinGame" }]
    onAnswered: action => host.act(action)
}
