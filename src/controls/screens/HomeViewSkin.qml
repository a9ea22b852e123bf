import QtQuick

// The first view is empty: the background shows until the first screen comes.
Item {
    required property QtObject host
}
