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
                view: place.popup
                // One that fades out lets touches through to what lies beneath.
                enabled: place.popup ? place.popup.enabled && place.popup.isOpen : false
                x: !place.popup ? 0 : place.popup.centered ? Math.round((place.width - width) / 2) : place.popup.x
                y: !place.popup ? 0 : place.popup.centered ? Math.round((place.height - height) / 2) : place.popup.y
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
