import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// The waiting room as a whole screen, plainly.
Rectangle {
    id: root
    required property JoiningGame host
    property real margin: Theme.s4
    color: Theme.panel

    Column {
        x: root.margin
        y: root.margin
        width: root.width - 2 * root.margin
        spacing: Theme.s1
        TextLine { width: parent.width; text: root.host.gameName; font.pixelSize: Theme.textL; font.weight: Font.Bold }
        Row {
            spacing: Theme.s2
            FComp { valueText: root.host.gameTypeName }
            FComp {
                visible: valueText !== ""
                labelText: Ui.texts.value("UI.Words.StartsIn")
                valueText: root.host.tourStartCountdown
            }
        }
        TextLine { objectName: "warnBox"; width: parent.width; visible: text !== ""; text: root.host.textMP; color: Theme.accentText }
        Repeater {
            model: root.host.gridDP
            TextLine {
                required property var modelData
                width: root.width - 2 * root.margin
                text: modelData.userName + " · " + Ui.texts.value("Enum.GameUserStatus." + modelData.stateId)
            }
        }
    }
    Row {
        anchors { right: parent.right; bottom: parent.bottom; margins: root.margin }
        spacing: Theme.s2
        PushButton {
            objectName: "btnLeave"
            text: Ui.texts.value("UI.Words.Leave")
            onClicked: root.host.click(root.host.LEAVE)
        }
        PushButton {
            objectName: "btnStartGame"
            primary: true
            enabled: root.host.startButtonEnabled
            text: Ui.texts.value("UI.Words.StartGame")
            onClicked: root.host.startClicked()
        }
    }
}
