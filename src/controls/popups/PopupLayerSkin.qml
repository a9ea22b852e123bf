import QtQuick
import Mahjong.Controls

// Every open popup, the newest uppermost; a modal one shades what lies beneath and keeps touches from it.
Item {
    id: root
    required property PopupLayer host
    transform: KeyboardLift { layer: root }

    Repeater {
        model: root.host.popups
        delegate: Item {
            id: place
            required property PopupView popup
            anchors.fill: parent

            // An on-screen keyboard would go on writing behind a question. At a table not all of them are one.
            Component.onCompleted: Qt.callLater(leaveKeyboard) // qmllint disable type
            function leaveKeyboard() {
                if (popup && popup.modal && !skin.activeFocus)
                    Qt.inputMethod.hide() // qmllint disable type
            }
            // Enter taps the button that stands out.
            Connections {
                target: place.popup
                function onEntered() {
                    const lit = place.litButton(skin)
                    if (lit && lit.enabled)
                        lit.clicked()
                }
            }
            function litButton(item) {
                const button = item as PushButton
                if (button && button.primary)
                    return button
                let found = null
                for (let i = 0; i < item.children.length && !found; ++i)
                    if (item.children[i].visible)
                        found = litButton(item.children[i])
                return found
            }

            Rectangle {
                anchors.fill: parent
                visible: place.popup ? place.popup.modal : false
                color: Theme.scrim
                opacity: place.popup && place.popup.isOpen ? 1 : 0
                Behavior on opacity { NumberAnimation { duration: 160 } }
                MouseArea {
                    anchors.fill: parent
                    enabled: place.popup ? place.popup.isOpen : false
                    hoverEnabled: true
                    onWheel: wheel => wheel.accepted = true
                }
            }
            ViewSkin {
                id: skin
                readonly property real step: place.popup ? place.popup.step * Theme.s6 : 0
                // A little beside the middle when that is taken, but never out of sight.
                function middle(room) { return Math.round(Math.max(0, room / 2 + Math.min(step, room / 2))) }
                view: place.popup
                visible: place.popup ? place.popup.visible && !place.popup.isHeldBack : false
                // One that fades out lets touches through to what lies beneath, and none keeps the keys unseen.
                enabled: place.popup ? place.popup.enabled && place.popup.isOpen && !place.popup.isHeldBack : false
                readonly property rect aside: place.popup ? place.popup.asidePlace : Qt.rect(0, 0, 0, 0)
                x: !place.popup ? 0 : !place.popup.centered ? place.popup.x
                   : aside.width > 0 ? Math.round(aside.x + (aside.width - width) / 2) : middle(place.width - width)
                y: !place.popup ? 0 : !place.popup.centered ? place.popup.y
                   : place.popup.isAside ? aside.y + step : middle(place.height - height)
                onVisibleChanged: if (visible && place.popup) place.popup.arrive()
                onWidthChanged: report()
                onHeightChanged: report()
                onLoaded: report()
                function report() {
                    if (place.popup && width > 0 && height > 0)
                        place.popup.resized(width, height)
                }
            }
        }
    }
}
