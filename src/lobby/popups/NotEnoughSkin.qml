import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

QuestionPanel {
    picture: dialog.iconName
    caption: dialog.caption
    text: dialog.text
    answers: [{ name: "btnClose", text: dialog.btnCloseLabel, action: dialog.CLOSE },
              { name: "btnSubmit", text: dialog.btnSubmitLabel, action: dialog.SUBMIT }]
    onAnswered: action => dialog.act(action)
}
