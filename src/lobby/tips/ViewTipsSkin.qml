import QtQuick
import Mahjong.Controls
import Mahjong.Lobby

Item {
    id: root
    required property ViewTips host
    readonly property var details: host.details

    ScreenBar {
        id: bar
        title: Ui.texts.value("Lobby.Home.Tips")
        onBack: root.host.back()
    }
    Item {
        id: body
        anchors.horizontalCenter: parent.horizontalCenter
        y: bar.height
        width: Math.min(parent.width - 2 * Theme.s2, Theme.u(720))
        height: parent.height - y

        ListView {
            id: tips
            anchors.fill: parent
            visible: root.host.state === "normal"
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            spacing: Theme.s1
            bottomMargin: Theme.s2
            model: root.host.rows
            delegate: UserTipItemRenderer {
                required property var modelData
                required property int index
                objectName: "tip" + index
                width: ListView.view.width
                tip: modelData
                onTapped: root.host.tipSelected(index)
            }
        }
        SoftEdge { of: tips }
        Flickable {
            id: text
            anchors.fill: parent
            visible: root.host.state === "detailsText"
            clip: true
            contentHeight: sheet.height + Theme.s2

            Rectangle {
                id: sheet
                width: body.width
                height: words.height + 2 * Theme.s4
                radius: Theme.radius
                color: Theme.panel
                Column {
                    id: words
                    x: Theme.s4
                    y: Theme.s4
                    width: parent.width - 2 * Theme.s4
                    spacing: Theme.s2
                    TextLine { text: root.details.date; color: Theme.inkSoft; font.pixelSize: Theme.textS }
                    TextLine {
                        objectName: "tipText"
                        width: parent.width
                        wrapMode: Text.Wrap
                        lineHeight: 1.2
                        text: root.details.text
                        font.pixelSize: Theme.textL
                    }
                }
            }
        }
        Flickable {
            anchors.fill: parent
            visible: root.host.state === "detailsImage" && root.host.picture.state === "full"
            clip: true
            contentHeight: picture.height + Theme.s2

            Image {
                id: picture
                objectName: "tipPicture"
                width: body.width
                height: implicitWidth > 0 ? width * implicitHeight / implicitWidth : 0
                asynchronous: true
                cache: false
                source: root.host.picture.source
                MouseArea {
                    anchors.fill: parent
                    onClicked: root.host.pictureTapped()
                }
            }
        }
        SoftEdge { of: text }
        ListStatus {
            listState: root.host.state === "normal" ? root.host.listState
                     : root.host.state === "detailsImage" ? root.host.picture.state : "full"
            onRetry: root.host.retry()
        }
    }
}
