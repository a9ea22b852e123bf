import QtQuick
import Mahjong.Controls

// A plain container: a rounded box with a soft shadow.
Item {
    id: root
    default property alias content: contentGroup.data
    property alias color: background.color
    property alias border: background.border
    readonly property int r_px: Math.floor(6 * Ui.applicationDPI / 160)
    readonly property int px6: r_px

    implicitWidth: contentGroup.childrenRect.width + 2 * px6
    implicitHeight: contentGroup.childrenRect.height + 2 * px6
    opacity: enabled ? 1 : 0.5

    Rectangle {
        anchors.fill: background
        anchors.topMargin: Theme.u(2)
        anchors.bottomMargin: -Theme.u(2)
        radius: root.r_px
        color: "#40000000"
    }
    Rectangle {
        id: background
        anchors.fill: parent
        radius: root.r_px
        color: Theme.panel
    }
    Item {
        id: contentGroup
        anchors.fill: parent
        anchors.margins: root.px6
    }
}
