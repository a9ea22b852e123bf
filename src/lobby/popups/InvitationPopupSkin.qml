import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

QuestionPanel {
    readonly property InvitationPopup dialog: host as InvitationPopup

    picture: "assets.dpi640.iconTipC"
    caption: dialog.caption
    text: dialog.text || Ui.texts.value("UI.Basic.Loading")
    readonly property var refusal: ({ name: "btnDecline", text: Ui.texts.value("UI.Words.Decline"), action: dialog.DECLINE })
    answers: dialog.text === "" ? [refusal]
             : [{ name: "btnAccept", text: Ui.texts.value("UI.Words.Accept"), action: dialog.ACCEPT, joins: true }, refusal]
    lit: dialog.text === "" ? -1 : 0
    onAnswered: action => dialog.act(action)
}
