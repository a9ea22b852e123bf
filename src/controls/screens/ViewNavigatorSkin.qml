import QtQuick
import Mahjong.Controls

// The shown screen fades in over the one that it takes the place of.
Item {
    id: root
    required property ViewNavigator host
    transform: KeyboardLift { layer: root }

    component Place: Item {
        id: place
        property bool isActive
        property alias view: skin.view
        anchors.fill: parent
        z: isActive ? 1 : 0
        onIsActiveChanged: if (isActive) fade.restart()

        ViewSkin {
            id: skin
            readonly property ViewExt screen: view as ViewExt
            anchors.fill: parent
            anchors.leftMargin: screen && !screen.isTable ? Ui.sideInset : 0
            anchors.rightMargin: anchors.leftMargin
        }
        NumberAnimation {
            id: fade
            target: place
            property: "opacity"
            from: 0
            to: 1
            duration: root.host.fadeTime
            easing.type: Easing.OutQuad
        }
    }

    Place {
        view: root.host.firstView
        isActive: !root.host.isSecondActive
    }
    Place {
        view: root.host.secondView
        isActive: root.host.isSecondActive
    }
}
