import QtQuick
import Mahjong.Controls

// A pie of pictures: the first wedge points up, the others follow clockwise.
FMRing {
    id: root
    radius: 48
    step: 360 / Math.max(1, items.length)
    firstAngle: 0
    tip: pointed >= 0 ? items[pointed].label : ""

    Repeater {
        model: root.items
        // qmllint disable unqualified
        Item {
            id: row
            required property var modelData
            required property int index
            readonly property bool isPointed: root.pointed === index
            property real angle: root.step * index
            property bool wasPointed: false
            onIsPointedChanged: wasPointed = true
            anchors.fill: parent
            rotation: angle - 90
            scale: isPointed ? 1.1 : 1
            opacity: modelData.enabled === undefined ? 1 : modelData.enabled ? 0.9 : 0.2
            Image {
                x: root.radius * 1.7 - width / 2
                y: root.radius - height / 2
                source: Ui.picture(row.modelData.icon)
                scale: 0.25
                rotation: -row.rotation
                mipmap: true
            }
            Canvas {
                anchors.fill: parent
                opacity: row.wasPointed && !row.isPointed ? 0.9 : 1
                onPaint: {
                    const pen = getContext("2d")
                    const r = root.radius
                    const span = (root.step - 0.5) * Math.PI / 180
                    const fill = pen.createRadialGradient(r, r, 0, r, r, r)
                    fill.addColorStop(0, Qt.alpha(Theme.panel, 0.6))
                    fill.addColorStop(244 / 255, Qt.alpha(Theme.panel, 0.6))
                    fill.addColorStop(245 / 255, Qt.alpha(Theme.accent, 0.96))
                    fill.addColorStop(1, Qt.alpha(Theme.accentDark, 0.96))
                    pen.fillStyle = fill
                    pen.beginPath()
                    pen.moveTo(r, r)
                    for (let i = 0; i <= 16; ++i)
                        pen.lineTo(r + r * Math.cos(span * (i / 16 - 0.5)), r + r * Math.sin(span * (i / 16 - 0.5)))
                    pen.fill()
                }
            }
        }
        // qmllint enable unqualified
    }
}
