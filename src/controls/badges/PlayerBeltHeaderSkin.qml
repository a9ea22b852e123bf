import QtQuick
import Mahjong.Controls

// The belt over its game type; rating and rank show on demand.
Item {
    id: root
    required property PlayerBelt host
    implicitWidth: Theme.u(20)
    implicitHeight: Theme.u(32)

    BeltPicture {
        objectName: "beltIcon"
        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.min(implicitWidth, parent.width)
        form: "IconNew"
        belt: root.host.beltValue
    }
    TextLine {
        objectName: "beltLabel"
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: parent.bottom
        text: Ui.texts.value("Enum.GameTypeShort." + root.host.gameTypeId)
        color: "#eeeeee"
        font.pixelSize: Theme.u(8)
    }
    ToolTip {
        objectName: "beltToolTip"
        text: Ui.texts.value("Enum.GameTypes." + root.host.gameTypeId) + root.host.standing
    }
}
