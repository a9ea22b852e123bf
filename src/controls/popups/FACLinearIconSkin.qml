import QtQuick
import Mahjong.Controls

// The menu of a contact: each row is a button on a ground of its own, and the rim around it chooses nothing.
FMLinearIconSkin {
    rowColor: Theme.ivory
    rim: Theme.u(1)
}
