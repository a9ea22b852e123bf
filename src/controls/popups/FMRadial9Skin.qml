import QtQuick
import Mahjong.Controls

// A fan of glyphs around the top; nine of them close the circle.
FMRing {
    id: root
    radius: Theme.u(96)
    hole: Theme.u(48)
    step: 40
    firstAngle: 20 - 20 * items.length
    heedsEnabled: false
    tip: pointed >= 0 ? items[pointed].tooltip : ""

    Repeater {
        model: root.items
        // qmllint disable unqualified
        Canvas {
            id: row
            required property var modelData
            required property int index
            readonly property color ground: root.pointed === index ? Qt.lighter(Theme.panelShade, 1.1) : Theme.panelShade
            property real angle: root.firstAngle + root.step * index
            onGroundChanged: requestPaint()
            anchors.fill: parent
            rotation: angle
            onPaint: {
                const pen = getContext("2d")
                const r = root.radius
                const up = -Math.PI / 2
                const half = 19.5 * Math.PI / 180
                pen.reset()
                pen.strokeStyle = ground
                pen.lineWidth = r - root.hole
                pen.beginPath()
                pen.arc(r, r, (r + root.hole) / 2, up - half, up + half)
                pen.stroke()
            }
            FALabel {
                width: parent.width
                height: root.radius - root.hole
                text: row.modelData.iconChar
                rotation: -row.rotation
            }
        }
        // qmllint enable unqualified
    }
}
