import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

// The bar above the list: back, what is shown, and what can be done with it. A skin adds controls of its own.
Item {
    id: root
    required property GamesList host
    default property alias extras: extras.data
    signal rulesClicked

    height: Theme.touch + Theme.s2

    BackButton {
        id: btnBack
        anchors.verticalCenter: parent.verticalCenter
        onClicked: root.host.act(root.host.BACK_BUTTON)
    }
    Row {
        id: extras
        x: btnBack.width
        height: parent.height
    }
    TextLine {
        objectName: "title"
        anchors.verticalCenter: parent.verticalCenter
        x: extras.x + extras.width + (extras.width > 0 ? Theme.s2 : 0)
        width: actions.x - x - Theme.s1
        text: root.host.title
        color: Theme.ivory
        font.pixelSize: Theme.textL
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: Theme.textS
        font.weight: Font.Bold
    }
    Row {
        id: actions
        anchors.right: parent.right
        height: parent.height
        spacing: Theme.s1
        PushButton {
            readonly property bool inSchool: root.host.state === "modeSchool"
            objectName: "switchMode"
            anchors.verticalCenter: parent.verticalCenter
            sidePadding: Theme.s3
            text: Ui.texts.value("Lobby.MainTabs.Games." + (inSchool ? "Multiplayer" : "School"))
            onClicked: root.host.switchMode(inSchool ? 1 : 0)
        }
        GlyphButton {
            objectName: "refresh"
            anchors.verticalCenter: parent.verticalCenter
            text: "\uF01E" // redo
            onClicked: root.host.act(root.host.REFRESH)
            RotationAnimation on rotation {
                running: root.host.isRefreshing
                alwaysRunToEnd: true
                from: 0
                to: 360
                duration: 800
                loops: Animation.Infinite
            }
        }
        GlyphButton {
            objectName: "rules"
            anchors.verticalCenter: parent.verticalCenter
            text: Chars.info_circle
            onClicked: root.rulesClicked()
        }
    }
}
