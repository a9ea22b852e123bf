import QtQuick
import Mahjong.Controls
import Mahjong.Account

// A heap with its amount and price: below it where the tile is high, else beside it.
LotFrame {
    id: root
    readonly property ChipLotRenderer heap: lot as ChipLotRenderer
    readonly property bool isHigh: height > Theme.u(170)

    borderTop: heap.isConvertEntry ? fillTop : "#86BCEB"
    borderBottom: heap.isConvertEntry ? fillBottom : "#1ADEF6"
    fillTop: heap.isConvertEntry ? "#4B1823" : "#0D304D"
    fillBottom: heap.isConvertEntry ? "#C61C30" : "#0F5DA5"

    Image {
        id: picture
        x: root.isHigh ? (parent.width - width) / 2 : root.width * 0.04
        readonly property real from: ribbon.visible ? ribbon.y + ribbon.height : 0
        y: root.isHigh ? root.height * 0.08 : from + (parent.height - from - height) / 2
        width: root.isHigh ? root.height * 0.4 : Math.min(root.width * 0.32, root.height * 0.68)
        height: width
        source: root.heap.isShown ? Ui.largePicture("assets.dpi640." + root.heap.picture) : ""
        mipmap: true
    }
    Column {
        readonly property real from: root.isHigh ? picture.y + picture.height : 0
        x: root.isHigh ? Theme.s2 : picture.x + picture.width + Theme.u(2)
        y: from + (parent.height - from - height) / 2 - (root.isHigh ? Theme.u(2) : 0)
        width: parent.width - x - (root.isHigh ? Theme.s2 : Theme.s1)

        FittedLine {
            objectName: "lotQuantity"
            width: parent.width
            text: root.heap.quantity
            font.pixelSize: root.isHigh ? Theme.u(28) : Theme.textL
            font.weight: Font.Bold
        }
        FittedLine {
            objectName: "lotPrice"
            width: parent.width
            text: root.heap.priceLabel
            color: root.heap.isConvertEntry ? Theme.ivory : "#FFE07A"
            font.pixelSize: root.isHigh ? Theme.textXL : Theme.textM
            font.weight: root.heap.isConvertEntry ? Font.Normal : Font.DemiBold
        }
        FittedLine {
            width: parent.width
            visible: root.heap.isReduced
            text: root.heap.oldPriceLabel
            font.pixelSize: root.isHigh ? Theme.textM : Theme.u(11)
        }
    }
    Ribbon {
        id: ribbon
        x: root.isHigh ? Theme.s2 : Theme.u(3)
        y: x
        visible: root.heap.bonusPercent > 0
        text: "+" + Ui.texts.value("UI.Basic.Percent").replace("%%value%%", root.heap.bonusPercent)
    }
}
