import QtQuick
import Mahjong.Controls
import Mahjong.Account

// Tabs of one kind and size across the whole width; `dataProvider` is a list of {label, icon}.
Row {
    id: root
    property var dataProvider: []
    property int selectedIndex: -1
    signal chosen(int index)

    objectName: "CustomButtonBarSkin"
    width: parent.width
    spacing: 1
    opacity: enabled ? 1 : 0.5

    Repeater {
        id: tabs
        model: root.dataProvider
        CashierButtonSkin {
            required property var modelData
            required property int index
            objectName: "cashierTab" + index
            width: (root.width + root.spacing) / tabs.count - root.spacing
            label: modelData.label
            icon: modelData.icon
            selected: root.selectedIndex === index
            onClicked: root.chosen(index)
        }
    }
}
