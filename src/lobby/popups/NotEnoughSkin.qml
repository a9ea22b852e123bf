import QtQuick
import Mahjong.Lobby

QuestionPanel {
    readonly property NotEnough dialog: host as NotEnough

    picture: dialog.iconName
    caption: dialog.caption
    text: dialog.text
    answers: [{ name: "btnClose", text: dialog.btnCloseLabel, action: "close" },
              { name: "btnSubmit", text: dialog.btnSubmitLabel, action: "submit" }]
    onAnswered: action => dialog.act(action)
}
