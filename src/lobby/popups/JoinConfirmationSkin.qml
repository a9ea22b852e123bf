import QtQuick
import Mahjong.Native

QuestionPanel {
    picture: "assets.dpi640.dcLot"
    caption: host.lblLine0
    text: host.lblLine1
    answers: [{ name: "btnClose", text: Ui.texts.value("UI.Basic.CANCEL"), action: host.CLOSE },
              { name: "btnOk", text: Ui.texts.value("UI.Words.Join"), action: host.JOIN }]
    onAnswered: action => host.click(action)
}
