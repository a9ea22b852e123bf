import QtQuick
import Mahjong.Native

QuestionPanel {
    picture: "assets.dpi640.dcLot"
    caption: host.lblLine0
    text: host.lblLine1
    answers: [{ name: "btnClose", text: Ui.texts.value("UI.Basic.CANCEL"), action: "close" },
              { name: "btnOk", text: Ui.texts.value("UI.Words.Join"), action: "join" }]
    onAnswered: action => host.click(action)
}
