pragma Singleton
import QtQuick
import Mahjong.Controls

// Colours, sizes and type of the whole client. Sizes are given in points and scaled by the device's density.
QtObject {
    readonly property real dp: Ui.dp

    readonly property color felt: "#12483a"
    readonly property color feltDark: "#0b2e25"
    readonly property color feltLight: "#1d6350"
    readonly property color panel: "#f3ead6"
    readonly property color panelShade: "#e4d7bb"
    readonly property color panelLine: "#c3b18b"
    readonly property color ink: "#2b2418"
    readonly property color inkSoft: "#655a45"
    readonly property color ivory: "#f8f1e0"
    readonly property color ivorySoft: "#cfd9cf"
    readonly property color accent: "#e9a23b"
    readonly property color accentDark: "#b87414"
    readonly property color accentInk: "#2a1a04"
    // Letters in the accent on a panel.
    readonly property color accentText: "#87520a"
    readonly property color danger: "#a93a2a"
    readonly property color good: "#2a7045"
    readonly property color scrim: "#99071b15"

    // The 4-point grid.
    readonly property real s1: u(4)
    readonly property real s2: u(8)
    readonly property real s3: u(12)
    readonly property real s4: u(16)
    readonly property real s6: u(24)
    readonly property real s8: u(32)
    readonly property real touch: u(44)
    readonly property real radius: u(8)

    readonly property string family: Ui.fontFamily
    readonly property real textS: u(12)
    readonly property real textM: u(15)
    readonly property real textL: u(18)
    readonly property real textXL: u(23)
    readonly property real textXXL: u(32)

    function u(points) { return Math.round(points * dp) }
}
