import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

QuestionPanel {
    readonly property TableInfoPopup dialog: host as TableInfoPopup

    text: dialog.text
    answers: [{ name: "btnJoin", text: Ui.texts.value("UI.Words.Join"), action: dialog.JOIN, joins: true, isOffered: dialog.isJoin },
              { name: "btnWatch", text: Ui.texts.value("UI.Words.Watch"), action: dialog.WATCH, joins: true, isOffered: dialog.isWatch },
              { name: "btnCancel", text: Ui.texts.value(dialog.isJoin || dialog.isWatch ? "UI.Basic.CANCEL" : "UI.Words.Close"), action: "", isOffered: true }
             ].filter(answer => answer.isOffered) // qmllint disable type
    onAnswered: action => action === "" ? dialog.close() : dialog.choose(action)
}
