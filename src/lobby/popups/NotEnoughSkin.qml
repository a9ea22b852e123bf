import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

QuestionPanel {
    readonly property NotEnough dialog: host as NotEnough

    picture: dialog.iconName
    caption: dialog.caption
    text: dialog.text
    answers: [{ name: "btnSubmit", text: dialog.btnSubmitLabel, action: dialog.SUBMIT },
              { name: "btnClose", text: dialog.btnCloseLabel, action: dialog.CLOSE }]
    onAnswered: action => dialog.act(action)
}
