pragma Singleton
import QtQuick
import Mahjong.Controls

// The look of what floats over the table. It grows with the table, up to a third beyond the size of other screens.
QtObject {
    readonly property real unit: Math.min(Ui.screenRatio, Ui.dp * 1.35)

    readonly property color glass: "#f7081f19"
    readonly property color glassPressed: "#f21d6350"
    readonly property color line: "#33f8f1e0"
    readonly property color urgent: "#ff8a70"

    readonly property real gap: u(4)
    readonly property real radius: u(8)
    readonly property real touch: Math.max(u(44), Theme.touch)
    /// The keys of the results stand in a column at the left edge, as wide as this, unless the window is squarish.
    readonly property real sideKey: u(72)
    readonly property real lowKey: u(104)
    readonly property real textXS: Math.max(u(10), Theme.u(10))
    readonly property real textS: u(12)
    readonly property real textM: u(14)

    function u(points) { return Math.round(points * unit) }
}
