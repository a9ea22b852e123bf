import QtQuick

// The shown screen over the one that it takes the place of, which fades out meanwhile.
Item {
    id: root
    required property QtObject host
    transform: KeyboardLift { layer: root }

    ViewSkin {
        id: leaving
        anchors.fill: parent
        view: root.host.leavingView
    }
    ViewSkin {
        id: active
        anchors.fill: parent
        view: root.host.activeView
        onLoaded: if (root.host.leavingView) fade.restart()
    }
    NumberAnimation {
        id: fade
        target: active.item
        property: "opacity"
        from: 0
        to: 1
        duration: root.host.fadeTime
        easing.type: Easing.OutQuad
    }
}
