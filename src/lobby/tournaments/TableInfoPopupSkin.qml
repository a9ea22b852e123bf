import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

QuestionPanel {
    readonly property TableInfoPopup dialog: host as TableInfoPopup
    readonly property var way: dialog.isJoin ? { name: "btnJoin", text: Ui.texts.value("UI.Words.Join"), action: dialog.JOIN, joins: true }
                             : dialog.isWatch ? { name: "btnWatch", text: Ui.texts.value("UI.Words.Watch"), action: dialog.WATCH, joins: true } : null

    text: dialog.text
    answers: (way ? [way] : []).concat([{ name: "btnCancel", text: Ui.texts.value(way ? "UI.Basic.CANCEL" : "UI.Words.Close"), action: "" }])
    onAnswered: action => action === "" ? dialog.close() : dialog.choose(action)
}
