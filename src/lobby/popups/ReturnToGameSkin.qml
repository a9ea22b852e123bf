import QtQuick
import Mahjong.Native

QuestionPanel {
    picture: "roundWind_e"
    text: host.gameToReturnMessage
    answers: [{ name: "btnDecline", text: Ui.texts.value("Lobby.Dialog.NoChips.DoItLater"), action: host.DECLINE },
              { name: "btnAgree", text: Ui.texts.value("UI.Words.Return"), action: host.REJOIN }]
    onAnswered: action => host.act(action)
}
