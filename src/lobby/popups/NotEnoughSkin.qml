import QtQuick

QuestionPanel {
    picture: host.iconName
    caption: host.caption
    text: host.text
    answers: [{ name: "btnClose", text: host.btnCloseLabel, action: "close" },
              { name: "btnSubmit", text: host.btnSubmitLabel, action: "submit" }]
    onAnswered: action => host.act(action)
}
