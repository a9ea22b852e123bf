import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

QuestionPanel {
    readonly property JoinConfirmation dialog: host as JoinConfirmation

    picture: "assets.dpi640.dcLot"
    caption: dialog.lblLine0
    text: dialog.lblLine1
    answers: [{ name: "btnOk", text: Ui.texts.value("UI.Words.Join"), action: dialog.JOIN, joins: true },
              { name: "btnClose", text: Ui.texts.value("UI.Basic.CANCEL"), action: dialog.CLOSE }]
    lit: dialog.isHigh ? 1 : 0
    onAnswered: action => dialog.click(action)
}
