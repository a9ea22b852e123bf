import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

QuestionPanel {
    readonly property TableInfoPopup dialog: host as TableInfoPopup
    readonly property var cancel: ({ name: "btnCancel", text: Ui.texts.value("UI.Basic.CANCEL"), action: "" })

    text: dialog.text
    answers: dialog.isJoin ? [cancel, { name: "btnJoin", text: Ui.texts.value("UI.Words.Join"), action: dialog.JOIN, joins: true }]
           : dialog.isWatch ? [cancel, { name: "btnWatch", text: Ui.texts.value("UI.Words.Watch"), action: dialog.WATCH, joins: true }]
           : [cancel]
    onAnswered: action => action === "" ? dialog.close() : dialog.choose(action)
}
