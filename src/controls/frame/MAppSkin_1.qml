import QtQuick
import Mahjong.Controls

// The root: background picture, 3D stage, navigation area and screen, popups, splash picture, alerts.
TapGate {
    id: root
    required property MApplication host
    // What lies behind the splash picture is loaded after it.
    property bool splashIsDrawn: !host.splashVisible

    readonly property ViewExt screen: host.navigator.activeView
    Binding {
        target: root.host
        property: "headHeight"
        value: navArea.height + (root.screen && root.screen.headHeight || Theme.touch + Theme.s2)
    }
    Binding {
        target: root.host
        property: "edgeWidth"
        value: Ui.sideInset + (root.screen ? root.screen.edgeWidth : 0)
    }
    Binding {
        target: root.host
        property: "noticePlace"
        value: root.screen ? root.screen.noticePlace : Qt.rect(0, 0, 0, 0)
    }
    Binding {
        target: root.host
        property: "panelPlace"
        value: root.screen ? root.screen.panelPlace : Qt.rect(0, 0, 0, 0)
    }

    focus: true
    // Whoever had the keys may have gone with its popup.
    readonly property Item keyHolder: Window.activeFocusItem
    onKeyHolderChanged: if (keyHolder && keyHolder === Window.contentItem) Qt.callLater(forceActiveFocus) // qmllint disable type
    Keys.onReleased: event => {
        if (event.key === Qt.Key_Back || event.key === Qt.Key_Escape) {
            event.accepted = true
            if (!event.isAutoRepeat)
                host.backKeyPressed()
        }
    }

    Rectangle {
        anchors.fill: parent
        color: Theme.feltDark
        visible: root.host.bgVisible
        // Its memory is given back while the table stands in its place.
        Loader {
            anchors.fill: parent
            active: root.splashIsDrawn && root.host.bgVisible
            sourceComponent: Image {
                source: Ui.picture("assets.AppBg")
                fillMode: Image.PreserveAspectCrop
                asynchronous: true
                cache: false
            }
        }
    }
    ViewSkin {
        anchors.fill: parent
        view: root.host.stage
        // Its skin hides itself.
        visible: true
    }
    Column {
        anchors.fill: parent
        ViewSkin {
            id: navArea
            width: parent.width
            view: root.host.navArea
            height: visible && item ? (item as Item).implicitHeight : 0
        }
        ViewSkin {
            width: parent.width
            height: parent.height - navArea.height
            view: root.host.navigator
        }
    }
    ViewSkin {
        anchors.fill: parent
        view: root.host.popups
    }
    Loader {
        anchors.centerIn: parent
        active: Ui.tableAwaited && !Ui.buttonTurns
        sourceComponent: TableAwaitedMark { }
    }
    Loader {
        id: splash
        anchors.fill: parent
        active: opacity > 0
        opacity: root.host.splashVisible ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: 160 } }
        sourceComponent: Rectangle {
            objectName: "splash"
            color: Theme.feltDark
            Image {
                anchors.fill: parent
                // Decoded once, when the window has its size.
                source: width > 0 ? Ui.picture("assets.splash") : ""
                sourceSize.width: width
                fillMode: Image.PreserveAspectCrop
                asynchronous: true
                onStatusChanged: if (status === Image.Ready || status === Image.Error) root.splashIsDrawn = true
            }
            MouseArea {
                anchors.fill: parent
                enabled: root.host.splashVisible
            }
        }
    }
    ViewSkin {
        anchors.fill: parent
        view: root.host.alertContainer
    }
    Loader {
        anchors.fill: parent
        active: Ui.lineLost
        sourceComponent: LineNotice {
            isAtTable: !root.host.bgVisible
            hasCorner: root.screen ? root.screen.edgeWidth > 0 : false
        }
    }
}
