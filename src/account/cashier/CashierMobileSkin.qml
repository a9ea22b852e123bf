import QtQuick
import Mahjong.Controls
import Mahjong.Account

// The way back with the balances, the tabs, the page, and the note on payments at the foot.
Item {
    id: root
    required property CashierMobile host

    Binding { target: root.host; property: "headHeight"; value: bbTabs.y + bbTabs.height }
    ScreenBar {
        id: navContent
        height: Ui.isRoomy ? Theme.touch + Theme.s2 : Theme.touch
        title: root.host.title
        onBack: root.host.act(root.host.BACK)

        Amount { objectName: "myChips"; currency: 2; value: root.host.chips; weight: Font.DemiBold }
        Item { width: Theme.s2; height: 1 }
        Amount { objectName: "myCoins"; currency: 3; value: root.host.coins; weight: Font.DemiBold }
        Item { width: Theme.s1; height: 1 }
    }
    // The strip of the tabs goes on to the glass.
    Repeater {
        model: [-Ui.sideInset, root.width]
        Rectangle {
            required property real modelData
            x: modelData
            y: bbTabs.y
            width: Ui.sideInset
            height: bbTabs.height
            color: Theme.feltDark
        }
    }
    CashierButtonBarSkin {
        id: bbTabs
        y: navContent.height
        dataProvider: root.host.pageMenu
        selectedIndex: root.host.selectedTab
        onChosen: index => root.host.selectTab(index)
    }
    ViewSkin {
        anchors { top: bbTabs.bottom; bottom: note.top; horizontalCenter: parent.horizontalCenter }
        anchors.topMargin: Ui.isRoomy ? Theme.s6 : Theme.s2
        anchors.bottomMargin: Ui.isRoomy ? Theme.s6 : 0
        width: Math.min(parent.width - 2 * (Ui.isRoomy ? Theme.s6 : Theme.s2), Theme.u(1040))
        view: root.host.page
    }
    MarkupText {
        id: note
        objectName: "cashierNote"
        anchors.bottom: parent.bottom
        width: parent.width
        padding: Ui.isRoomy ? Theme.s4 : Theme.s1
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
        markup: root.host.note
        color: Theme.ivorySoft
        linkColor: Theme.accent
        font.pixelSize: Ui.isRoomy ? Theme.textM : Theme.u(11)
        onLinkActivated: link => root.host.linkClicked(link)
    }
}
