import QtQuick
import Mahjong.Controls

// A tab bar: one button for each item of `dataProvider`, a list of {label}.
Row {
    id: root
    property var dataProvider: []
    property int selectedIndex: 0
    property Component middleButton: BBButtonSkin {}
    signal changed(int index)

    opacity: enabled ? 1 : 0.5
    Repeater {
        id: dataGroup
        model: root.dataProvider
        Loader {
            id: tab
            required property var modelData
            required property int index
            sourceComponent: root.middleButton
            objectName: "tab" + index
            Binding { target: tab.item; property: "label"; value: tab.modelData.label }
            Binding { target: tab.item; property: "selected"; value: root.selectedIndex === tab.index }
            Connections {
                target: tab.item
                function onClicked() {
                    if (root.selectedIndex === tab.index)
                        return
                    root.selectedIndex = tab.index
                    root.changed(tab.index)
                }
            }
        }
    }
}
