import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A seat's name plate. It lies on the table and is seen from afar, so its letters fill its height.
Item {
    id: root
    required property PlayerBar host
    // The camera sees the own plate from its long side, which makes it look longer, and those at the sides from
    // their ends: all is painted so that the letters come out as they should.
    readonly property real stretch: host.location === "s" ? 1.45 : host.location === "n" ? 1 : host.location === "e" ? 0.59 : 0.66

    implicitWidth: 768
    implicitHeight: 72

    Rectangle {
        id: plate
        readonly property real pad: height / 4
        readonly property real badge: height * 0.8
        readonly property real gap: height / 8
        // The own melds come to lie over the plate's right end.
        readonly property bool pointsLead: root.host.location === "s"
        // A name may end with digits, which aren't his points.
        readonly property real nameStart: pointsLead ? pointsText.x + pointsText.width + height / 2 : pad
        readonly property real nameEnd: pointsLead ? width - pad : pointsText.x - height / 2
        // As many badges as the whole name leaves room for.
        readonly property int badges: Math.floor((nameEnd - nameStart - wholeName.advanceWidth) / (badge + gap))

        width: root.width * root.stretch
        height: root.height
        transform: Scale { xScale: 1 / root.stretch }
        visible: root.host.visible
        radius: pad
        color: Hud.glass
        border.width: root.host.isSelected ? height / 14 : 0
        border.color: Theme.accent

        // The time that is left.
        Rectangle {
            visible: root.host.isSelected
            width: parent.width * (1 - root.host.moveSecondsLeftProgress)
            height: parent.height
            radius: parent.radius
            color: Qt.alpha(Theme.accent, 0.4)
        }
        Row {
            id: signs
            x: plate.nameStart
            height: parent.height
            spacing: plate.gap

            component Badge: Image {
                // The badge's number from the left. Those for which the name leaves no room are hidden.
                property int place
                anchors.verticalCenter: parent ? parent.verticalCenter : undefined
                visible: String(source) !== "" && place < plate.badges
                width: plate.badge
                height: width
                fillMode: Image.PreserveAspectFit
                mipmap: true
            }
            // A computer plays for him.
            FALabel {
                objectName: "awaySign"
                anchors.verticalCenter: parent.verticalCenter
                visible: root.host.isAway
                text: Chars.robot
                ink: Theme.accent
                font.pixelSize: plate.height * 0.6
            }
            // A black belt needs a light ground.
            Rectangle {
                anchors.verticalCenter: parent.verticalCenter
                visible: beltIcon.belt > 0 && !root.host.isAway && plate.badges > 0
                width: plate.badge
                height: width
                radius: height / 2
                color: Theme.panelLine
                BeltPicture {
                    id: beltIcon
                    anchors.fill: parent
                    anchors.margins: parent.height / 10
                    form: "IconNew"
                    large: true
                    belt: root.host.beltIcon.beltValue
                }
            }
            Badge { objectName: "flag"; place: 1; source: root.host.countryIcon }
            Badge { id: topPlayer; place: 2; source: root.host.topPlayerIcon }
            Badge { id: topGuild; place: topPlayer.visible ? 3 : 2; source: root.host.topGuildIcon }
            Badge {
                objectName: "guildIcon"
                place: topGuild.place + (topGuild.visible ? 1 : 0)
                source: guild.source
                GuildIcon { id: guild; logoId: root.host.guildId }
            }
        }
        TextMetrics {
            id: wholeName
            font: nameText.font
            text: root.host.playerName
        }
        HudText {
            id: nameText
            objectName: "nameText"
            anchors.verticalCenter: parent.verticalCenter
            x: signs.x + (signs.width > 0 ? signs.width + plate.gap : 0)
            width: plate.nameEnd - x
            opacity: root.host.isAway ? 0.6 : 1
            text: root.host.playerName
            // Guests' names differ in their last digits.
            elide: Text.ElideMiddle
            font.pixelSize: root.height * 0.78
            font.weight: Font.DemiBold
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: root.height * 0.58
        }
        HudText {
            id: pointsText
            anchors.verticalCenter: parent.verticalCenter
            x: plate.pointsLead ? plate.pad : parent.width - width - plate.pad
            text: root.host.pointsText
            color: "#ffd488"
            font.pixelSize: root.height * 0.82
            font.weight: Font.Bold
        }
    }
}
