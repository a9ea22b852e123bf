import QtQuick
import Mahjong.Controls
import Mahjong.Account

// The way back and the tabs at the left, and beside them the open page on a panel that grows to hold it.
Item {
    id: root
    required property Settings host
    readonly property var settings: host.settingsData
    readonly property var profile: host.profileData
    readonly property real chooserHeight: Theme.u(Ui.isRoomy ? 52 : 44)

    function text(name) { return Ui.texts.value("Lobby.MyAccount.SettingsPage." + name) }

    component Flag: Image {
        width: String(source) === "" ? 0 : Theme.u(24)
        height: Theme.u(18)
        mipmap: true
    }

    ScreenBar {
        id: bar
        // On a phone the open page stands beside the bar, not below it.
        width: Ui.isRoomy ? root.width : panel.x + Theme.s2
        title: Ui.texts.value("UI.Words.Settings")
        onBack: root.host.act(root.host.BACK)
    }
    Column {
        id: tabBar
        x: Math.max(Theme.s2, (root.width - Theme.u(880)) / 2)
        y: Math.max(bar.height, Ui.isRoomy ? (root.height - Theme.u(480)) * 0.4 : 0)
        width: Theme.u(Ui.isRoomy ? 200 : 144)
        spacing: Theme.s1
        Repeater {
            model: root.host.tabs
            Rectangle {
                id: tab
                required property var modelData
                readonly property bool isOpen: root.host.state === modelData.state
                readonly property color ink: isOpen ? Theme.accentInk : Theme.ivory
                objectName: "tab_" + modelData.state
                width: tabBar.width
                // On a phone the five reach down as far as the page.
                height: Ui.isRoomy ? Theme.u(56) : Math.max(Theme.touch, (root.height - tabBar.y - Theme.s2 - 4 * tabBar.spacing) / 5)
                radius: Theme.radius
                color: isOpen ? Theme.accent : area.pressed ? Theme.feltLight : Theme.feltDark
                border { width: isOpen ? 0 : Theme.u(1); color: Theme.feltLight }
                FALabel {
                    id: glyph
                    width: Theme.u(Ui.isRoomy ? 52 : 36)
                    height: tab.height
                    ink: tab.ink
                    font.pixelSize: Ui.isRoomy ? Theme.textL : Theme.textM
                    text: ({ basic: Chars.cog, game: Chars.dice, audio: "\uF028", notifications: Chars.bell,
                             myinfo: Chars.user })[tab.modelData.state]
                }
                TextLine {
                    anchors { fill: parent; leftMargin: glyph.width; rightMargin: Theme.s1 }
                    verticalAlignment: Text.AlignVCenter
                    text: tab.modelData.label
                    color: tab.ink
                    font.weight: Font.DemiBold
                    fontSizeMode: Text.HorizontalFit
                    minimumPixelSize: Theme.u(11)
                }
                MouseArea { id: area; anchors.fill: parent; onClicked: root.host.selectTab(tab.modelData.data) }
            }
        }
    }
    Rectangle {
        id: panel
        readonly property real padding: Ui.isRoomy ? Theme.s6 : Theme.s3
        x: tabBar.x + tabBar.width + (Ui.isRoomy ? Theme.s4 : Theme.s2)
        y: Ui.isRoomy ? tabBar.y : Theme.s2
        width: root.width - tabBar.x - x
        // Each section ends in a gap of its own.
        height: Math.min(root.height - y - Theme.s2, Math.max(tabBar.y + tabBar.height - y, page.height + padding))
        radius: Theme.radius
        color: Theme.panel
        Behavior on height {
            enabled: scroller.hasTurned
            NumberAnimation { duration: 180; easing.type: Easing.OutQuad }
        }

        Flickable {
            id: scroller
            property bool hasTurned: false
            anchors.fill: parent
            // Nobody need scroll for the last gap.
            contentHeight: page.y + page.height - Theme.s2
            interactive: contentHeight > height
            boundsBehavior: Flickable.StopAtBounds
            clip: true
            Connections {
                target: root.host
                function onStateChanged() {
                    scroller.hasTurned = true
                    scroller.contentY = 0
                }
            }
            Loader {
                id: page
                objectName: "settingsPage"
                // When the page is turned, a tap in progress was meant for the last one.
                readonly property RowView host: RowView { subject: root.host.state }
                x: panel.padding
                y: panel.padding
                width: panel.width - 2 * x
                sourceComponent: ({ basic, game, audio, notifications, myinfo })[root.host.state]
            }
        }
        SoftEdge { of: scroller; ground: Theme.panel; radius: Theme.radius }
        ScrollMark { of: scroller }
    }

    Component {
        id: basic
        Column {
            Rr {
                id: language
                visible: root.host.hasMultipleLanguages
                caption: root.text("languageID")
                Chooser {
                    objectName: "cbtnLanguages"
                    rowName: "langsList"
                    rowKey: "data"
                    width: language.cell
                    rowHeight: root.chooserHeight
                    overlay: root
                    enabled: !!root.settings
                    entries: root.host.langTypes
                    current: root.settings?.languageID
                    picture: Flag { source: parent.entry?.icon ?? "" } // qmllint disable type
                    onChosen: entry => {
                        if (Number(entry.data) === root.settings.languageID)
                            return
                        root.settings.languageID = Number(entry.data)
                        root.host.act(root.host.LANGUAGE_CHOSEN)
                    }
                }
            }
            Rr {
                id: rules
                caption: root.text("ratingID")
                Chooser {
                    objectName: "cbtnGameTypes"
                    rowName: "typesList"
                    width: rules.cell
                    rowHeight: root.chooserHeight
                    overlay: root
                    enabled: !!root.settings
                    entries: root.host.gameTypes
                    labelField: "name"
                    current: root.settings?.ratingID
                    onChosen: entry => root.settings.ratingID = Number(entry.data)
                }
            }
            Rr {
                id: tips
                caption: root.text("Tips")
                PushButton {
                    objectName: "btnResetHelpOverlays"
                    maximumWidth: tips.cell
                    text: root.text("ResetHelpOverlays")
                    onClicked: root.host.resetHelpOverlays()
                }
            }
        }
    }
    Component {
        id: game
        GamePage { host: root.host; overlay: root }
    }
    Component {
        id: audio
        Rr {
            id: sounds
            caption: root.text("Sounds")
            OptionBox { width: sounds.cell; target: root.settings; flag: "isSound" }
            OptionBox { width: sounds.cell; target: root.settings; flag: "isVoiceChat" }
            OptionBox { width: sounds.cell; target: root.settings; flag: "isTileName" }
            OptionBox { width: sounds.cell; target: root.settings; flag: "isTileComb" }
        }
    }
    Component {
        id: notifications
        Column {
            Rr {
                id: toasts
                caption: root.text("Toasts")
                columns: 2
                OptionBox { width: toasts.cell; target: root.host; flag: "friendOnlineStatus" }
                OptionBox { width: toasts.cell; target: root.host; flag: "friendGameStatus" }
                OptionBox { width: toasts.cell; target: root.host; flag: "guildStatus" }
                OptionBox { width: toasts.cell; target: root.host; flag: "myGuildStatus" }
            }
            Rr {
                id: invitations
                objectName: "dgGameTypes"
                visible: rows.count > 0
                caption: root.text("Invitations")
                columns: root.host.multipleInviteTypes ? 2 : 1
                Repeater {
                    id: rows
                    // By number, so that a tick leaves the rows standing.
                    model: root.host.dpGameTypes.length // qmllint disable type
                    SettingsInnerClass0 {
                        required property int index
                        width: invitations.cell
                        row: root.host.dpGameTypes[index]
                        onClicked: root.host.tickInvitation(index, !checked)
                    }
                }
            }
        }
    }
    Component {
        id: myinfo
        Column {
            enabled: !!root.profile
            Rr {
                id: country
                caption: root.text("country")
                Chooser {
                    objectName: "cbtnCountries"
                    rowName: "countriesList"
                    width: country.cell
                    rowHeight: root.chooserHeight
                    overlay: root
                    entries: root.host.countries
                    current: root.profile?.country
                    picture: Flag { source: root.host.flag(parent.entry?.data ?? "") } // qmllint disable type
                    onChosen: entry => root.profile.country = entry.data
                }
            }
            Rr {
                id: gender
                caption: root.text("genderID")
                Chooser {
                    objectName: "cbtnGenders"
                    rowName: "gendersList"
                    width: gender.cell
                    rowHeight: root.chooserHeight
                    overlay: root
                    entries: root.host.genders
                    current: root.profile?.genderID
                    onChosen: entry => root.profile.genderID = Number(entry.data)
                }
            }
            Rr {
                id: privacy
                caption: root.text("Privacy")
                TickBox {
                    objectName: "isShowEmail"
                    width: privacy.cell
                    wraps: true
                    text: root.text("isShowEmail")
                    checked: !!(root.profile?.isShowEmail || root.settings?.isShowEmail)
                    onClicked: root.host.showEmail(!checked)
                }
            }
        }
    }
}
