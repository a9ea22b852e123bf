import QtQuick
import Mahjong.Controls

// An amount with the coin that it is paid in; a prize that is no amount has a button that tells more.
Item {
    id: root
    required property FeeField host
    property alias color: labelField.color
    property alias textSize: labelField.font.pixelSize
    property alias weight: labelField.font.weight
    // A longer amount is drawn smaller.
    property real room: row.width

    implicitWidth: row.width * row.scale
    implicitHeight: row.height

    Row {
        id: row
        transformOrigin: Item.Left
        scale: width > root.room ? root.room / width : 1
        spacing: Theme.s1
        Image {
            id: iconField
            anchors.verticalCenter: parent.verticalCenter
            width: String(source) !== "" ? Math.round(labelField.font.pixelSize * 1.2) : 0
            height: width
            sourceSize: Qt.size(width, height) // qmllint disable type
            visible: width > 0
            source: Ui.picture(root.host.feeIcon)
        }
        TextLine {
            id: labelField
            objectName: "feeLabel"
            anchors.verticalCenter: parent.verticalCenter
            text: root.host.feeLabel
        }
        Loader {
            anchors.verticalCenter: parent.verticalCenter
            active: root.host.state === "Official_Text"
            visible: active
            sourceComponent: FALabel {
                objectName: "feeInfo"
                text: Chars.info_circle
                ink: labelField.color
                font.pixelSize: labelField.font.pixelSize
                MouseArea {
                    anchors.centerIn: parent
                    width: Theme.touch
                    height: Theme.touch
                    onClicked: root.host.showDescription()
                }
            }
        }
    }
}
