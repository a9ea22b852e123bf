import QtQuick
import Mahjong.Controls

// The menu without a style: its rows slide into place one after another.
FMLinearIconSkin {
    isStaggered: true
    labelsAreTips: false
}
