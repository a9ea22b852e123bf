import QtQuick
import Mahjong.Controls

// So many chips or coins, on the felt.
FeeFieldSkin {
    id: root
    // 2 for chips, 3 for coins, 4 for dollars.
    property int currency
    property real value

    host: FeeField { currencyType: root.currency; value: root.value }
    color: Theme.ivory
    textSize: Ui.isRoomy ? Theme.textL : Theme.textM
}
