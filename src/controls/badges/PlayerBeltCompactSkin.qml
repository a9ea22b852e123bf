import QtQuick
import Mahjong.Controls

// The belt picture alone.
Item {
    id: root
    required property PlayerBelt host
    implicitWidth: Math.max(16, beltIcon.implicitWidth)
    implicitHeight: Math.max(16, beltIcon.implicitHeight)

    BeltPicture {
        id: beltIcon
        objectName: "beltIcon"
        anchors.centerIn: parent
        form: "IconNew"
        belt: root.host.beltValue
        black: root.host.isPs
    }
}
