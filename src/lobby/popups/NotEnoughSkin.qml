import QtQuick

QuestionPanel {
    picture: host.iconName
    caption: host.caption
    text: host.text
    answers: [{ name: "btnClose", text: host.btnCloseLabel, action: host.CLOSE },
              { name: "btnSubmit", text: host.btnSubmitLabel, action: host.SUBMIT }]
    onAnswered: action => host.act(action)
}
