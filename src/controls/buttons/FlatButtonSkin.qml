import Mahjong.Controls

// A flat button whose face fades under the finger.
PushButton {
    readonly property int unit: ({ 640: 64, 480: 48, 320: 32, 240: 16 })[Ui.applicationDPI] || 8
    lively: false
    downAlpha: 0.4
    topPadding: 1.1 * unit
    sidePadding: unit
    bottomPadding: unit
    maximumWidth: 350
}
