import QtQuick
import Mahjong.Controls

// A plain container over a soft gradient.
Item {
    id: root
    property color bottomColor: "#ffffff"
    default property alias content: contentGroup.data

    implicitWidth: Math.max(16, contentGroup.childrenRect.width)
    implicitHeight: Math.max(16, contentGroup.childrenRect.height)

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.lighter(root.bottomColor, 1.15) }
            GradientStop { position: 1; color: root.bottomColor }
        }
    }
    Item {
        id: contentGroup
        anchors.fill: parent
    }
}
