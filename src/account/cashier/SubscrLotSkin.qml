import QtQuick
import Mahjong.Controls
import Mahjong.Account

LotFrame {
    id: root
    readonly property SubscrLotRenderer term: lot as SubscrLotRenderer
    // Stands before the period where the list has no room for a caption.
    property string caption
    readonly property bool isVip: term.subscriptionType === "vip"

    objectName: term.subscriptionType + "_" + term.subscriptionPeriod
    borderTop: isVip ? "#FF6F02" : "#86BCEB"
    borderBottom: isVip ? "#FFFF00" : "#1ADEF6"
    fillTop: isVip ? "#4B1823" : "#0D304D"
    fillBottom: isVip ? "#C61C30" : "#0F5DA5"

    component SaveLine: FittedLine {
        width: parent.width
        font.pixelSize: Ui.isRoomy ? Theme.textM : Theme.u(11)
    }

    Column {
        anchors.centerIn: parent
        width: parent.width - 2 * Theme.s1
        spacing: Ui.isRoomy ? Theme.s2 : 0

        FittedLine {
            width: parent.width
            text: (root.caption === "" ? "" : root.caption + " · ") + root.term.periodLabel
            font.pixelSize: Ui.isRoomy ? Theme.textXL : Theme.u(13)
            font.weight: Font.Bold
        }
        // A month's line leads up to its price, a year's follows from it.
        SaveLine { visible: root.term.subscriptionPeriod === "month"; text: root.term.saveLabel }
        FittedLine {
            width: parent.width
            text: root.term.priceLabel
            color: "#FFE07A"
            font.pixelSize: Ui.isRoomy ? Theme.textXXL : Theme.textL
            font.weight: Font.Bold
        }
        SaveLine { visible: root.term.subscriptionPeriod === "year"; text: root.term.saveLabel }
    }
}
