import QtQuick
import Mahjong.Controls

// A small badge for each game type on a friend's card.
Item {
    id: root
    required property PlayerBelt host
    readonly property bool shown: host.gameTypeId > 0
    implicitWidth: Theme.u(16)
    implicitHeight: Theme.u(16)

    Rectangle {
        anchors.fill: parent
        anchors.topMargin: Theme.u(1)
        anchors.bottomMargin: -Theme.u(1)
        visible: root.shown
        radius: Theme.u(4)
        color: "#66000000"
    }
    BeltPicture {
        objectName: "beltIcon"
        anchors.fill: parent
        visible: root.shown
        form: "Icon"
        belt: root.host.beltValue
    }
    TextLine {
        objectName: "beltLabel"
        anchors.fill: parent
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        text: root.shown ? Ui.texts.value("Enum.GameTypeShort." + root.host.gameTypeId) : ""
        color: root.host.beltValue > 30 ? "white" : "black"
        font.pixelSize: Theme.u(8)
    }
    Image {
        anchors.fill: parent
        visible: root.shown
        source: Ui.picture("beltHilight")
    }
    ToolTip {
        objectName: "beltToolTip"
        text: root.shown ? Ui.texts.value("Enum.GameTypes." + root.host.gameTypeId) : ""
    }
}
