import QtQuick
import Mahjong.Controls

// A data grid on a sheet that fades from the grid's own colour, which shows through the headers.
DGSkin {
    id: root
    property color sClr: "#ff9900"

    headerRenderer: EGDGTransHeader {}
    padding: Theme.u(3)
    plainRowColor: "white"
    lineColor: Qt.alpha(sClr, 0.4)
    implicitWidth: Math.max(89, naturalSize.width)
    implicitHeight: Math.max(84, naturalSize.height)
    Component.onCompleted: sClr = host.styleColor

    Rectangle {
        z: -1
        anchors.fill: parent
        radius: Theme.u(4)
        border.color: Qt.darker(root.sClr, 1.3)
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.lighter(root.sClr, 1.4) }
            GradientStop { position: 0.4; color: root.sClr }
        }
    }
}
