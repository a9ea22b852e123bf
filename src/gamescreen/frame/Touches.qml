pragma Singleton
import QtQuick

// The presses on the game screen, for the parts that close when the player turns to something else.
QtObject {
    property bool lastWasFinger: false
    // In the window's coordinates.
    signal pressed(point at)

    function isOn(item, at) { return item.contains(item.mapFromItem(null, at)) }
}
