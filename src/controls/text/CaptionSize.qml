import QtQuick
import Mahjong.Controls

// One size for captions that stand together: the largest at which each has room. In a row they share its room by
// their length, none with less than `least`; else each has as much, and breaks into words.
FontMetrics {
    property var captions: []
    property real room
    property bool inRow: false
    property real least: 0
    property real largest: Theme.textM
    property real smallest: Theme.u(10)
    readonly property var widths: Array.from(font.pixelSize > 0 ? captions : []).map(caption => Math.max(...(inRow ? [caption] : caption.split(/[ \u200b]/)).map(text => advanceWidth(text))))
    readonly property var longer: widths.filter(width => width > least)
    readonly property real shared: Math.max(1, inRow ? room - (widths.length - longer.length) * least : room)
    readonly property real total: Math.max(1, inRow ? longer.reduce((sum, width) => sum + width, 0) : Math.max(...widths))
    readonly property real size: Math.floor(Math.max(Math.min(smallest, largest), largest * Math.min(1, shared / total)))

    // A caption's share of the row, which they fill. Room that none of them needs goes to all alike.
    function share(index) {
        return shared > total ? Math.max(least, widths[index]) + (shared - total) / widths.length
                              : widths[index] > least ? widths[index] * shared / total : least
    }

    font.family: Theme.family
    font.pixelSize: largest
    font.weight: Font.DemiBold
}
