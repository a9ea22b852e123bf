import QtQuick
import Mahjong.Controls

// The first view is empty: the background shows until the first screen comes.
Item {
    required property HomeView host
}
