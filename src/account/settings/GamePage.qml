import QtQuick
import Mahjong.Controls
import Mahjong.Account

// The look of the table, chosen by pictures, and how tiles are handled.
Column {
    id: root
    required property Settings host
    required property Item overlay
    readonly property var settings: host.settingsData
    readonly property real tileHeight: Theme.u(Ui.isRoomy ? 60 : 34)
    readonly property real rowHeight: tileHeight + Theme.u(Ui.isRoomy ? 20 : 14)

    Row {
        spacing: Theme.s2
        enabled: !!root.settings
        Rr {
            id: faces
            width: (root.width - Theme.s2) * 0.56
            caption: Ui.texts.value("Lobby.MyAccount.SettingsPage.tileStyle")
            Chooser {
                objectName: "cbtnTileStyles"
                rowName: "cmbTileStyles"
                width: faces.cell
                rowHeight: root.rowHeight
                overlay: root.overlay
                entries: root.host.tileStyles
                current: root.settings?.tileStyle
                onChosen: entry => root.settings.tileStyle = entry.data
                picture: Row {
                    id: sample
                    readonly property int style: parent.entry?.data ?? 0 // qmllint disable type
                    spacing: Theme.u(1)
                    Repeater {
                        // The tiles in which the styles differ most.
                        model: [11, 25, 51]
                        Image {
                            id: tile
                            required property int modelData
                            width: height * 0.8
                            height: root.tileHeight
                            mipmap: true
                            source: Ui.largePicture("TileBackground")
                            Rectangle { anchors.fill: parent; radius: tile.width / 9; color: "transparent"; border.color: Theme.panelLine }
                            Image {
                                anchors { fill: parent; margins: tile.width * 0.06; bottomMargin: tile.height * 0.09 }
                                mipmap: true
                                fillMode: Image.PreserveAspectFit
                                source: root.host.tileFace(tile.modelData, sample.style)
                            }
                        }
                    }
                }
            }
        }
        Rr {
            id: backs
            width: root.width - Theme.s2 - faces.width
            caption: Ui.texts.value("Lobby.MyAccount.SettingsPage.tileTheme")
            Chooser {
                objectName: "cbtnTileThemes"
                rowName: "cmbTileThemes"
                width: backs.cell
                rowHeight: root.rowHeight
                overlay: root.overlay
                entries: root.host.tileThemes
                current: root.settings?.tileTheme
                onChosen: entry => root.settings.tileTheme = entry.data
                picture: Rectangle {
                    id: back
                    readonly property int theme: parent.entry?.data ?? 0 // qmllint disable type
                    width: height * 0.8
                    height: root.tileHeight
                    radius: Theme.u(2)
                    color: Theme.inkSoft
                    TileBack {
                        anchors { fill: parent; margins: Theme.u(1) }
                        skin: "tileBack_" + back.theme
                    }
                }
            }
        }
    }
    Rr {
        id: backgrounds
        caption: Ui.texts.value("Lobby.MyAccount.SettingsPage.GameBackground")
                 + (root.host.isVip ? "" : " · " + Ui.texts.value("Lobby.Dialog.Memb.forVIPtitle"))
        Row {
            id: listGameBg
            // An id that isn't listed gives the first one at the table.
            readonly property int selectedIndex: Math.max(0, root.host.backgrounds.findIndex( // qmllint disable type
                                                                 entry => entry.id === root.settings?.GameBackground))
            objectName: "listGameBg"
            spacing: Ui.isRoomy ? Theme.s2 : Theme.s1
            enabled: !!root.settings
            Repeater {
                id: thumbnails
                model: root.host.backgrounds
                BackgroundItemRenderer {
                    id: thumbnail
                    required property var modelData
                    required property int index
                    objectName: "listGameBg" + index
                    width: (backgrounds.cell + listGameBg.spacing) / Math.max(1, thumbnails.count) - listGameBg.spacing
                    height: Math.max(Theme.touch, width * (Ui.isRoomy ? 0.75 : 0.55))
                    source: modelData.thumbnail
                    selected: index === listGameBg.selectedIndex
                    selectedColor: Theme.accentDark
                    onClicked: root.host.selectBackground(modelData.id)
                    TickBox {
                        // It only marks the picture, which takes the taps.
                        anchors.centerIn: parent
                        width: Theme.u(22)
                        enabled: false
                        opacity: 1
                        visible: thumbnail.selected
                        checked: true
                    }
                }
            }
        }
    }
    Rr {
        id: handling
        caption: Ui.texts.value("Lobby.MyAccount.SettingsPage.AtTheTable")
        columns: 2
        OptionBox { width: handling.cell; target: root.settings; flag: "tileAutoSort" }
        OptionBox { width: handling.cell; target: root.settings; flag: "isDiscardOnTable" }
        OptionBox { width: handling.cell; target: root.host; flag: "randomDiscardsCommon" }
        OptionBox { width: handling.cell; target: root.host; flag: "hasSupports" }
        // `tilePlacement` has no box: its store always reads false, so nobody could tick it.
    }
}
