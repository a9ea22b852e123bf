import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

QuestionPanel {
    readonly property NotEnough dialog: host as NotEnough

    picture: dialog.iconName
    caption: dialog.caption
    text: dialog.text
    answers: [{ name: "btnClose", text: dialog.btnCloseLabel, action: dialog.CLOSE },
              { name: "btnSubmit", text: dialog.btnSubmitLabel, action: dialog.SUBMIT }]
    onAnswered: action => dialog.act(action)
}
