import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

QuestionPanel {
    readonly property JoinConfirmation dialog: host as JoinConfirmation

    picture: "assets.dpi640.dcLot"
    caption: dialog.lblLine0
    text: dialog.lblLine1
    answers: [{ name: "btnClose", text: Ui.texts.value("UI.Basic.CANCEL"), action: "close" },
              { name: "btnOk", text: Ui.texts.value("UI.Words.Join"), action: "join" }]
    onAnswered: action => dialog.click(action)
}
