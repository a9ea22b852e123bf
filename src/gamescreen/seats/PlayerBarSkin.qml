import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A seat's name plate. It lies on the table and is seen from afar, so its letters fill its height.
Item {
    id: root
    required property PlayerBar host

    implicitWidth: 768
    implicitHeight: 72

    component Badge: Image {
        anchors.verticalCenter: parent ? parent.verticalCenter : undefined
        visible: String(source) !== ""
        width: height
        height: parent ? parent.height * 0.8 : 0
        fillMode: Image.PreserveAspectFit
        mipmap: true
    }

    Rectangle {
        anchors.fill: parent
        visible: root.host.visible
        radius: height / 4
        color: root.host.isSelected ? "#f2081f19" : "#cc081f19"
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
            id: badges
            x: parent.radius
            height: parent.height
            spacing: height / 8
            // A black belt needs a light ground.
            Rectangle {
                anchors.verticalCenter: parent.verticalCenter
                visible: beltIcon.belt > 0
                width: height
                height: parent.height * 0.8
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
            Badge { source: root.host.countryIcon }
            Badge { source: root.host.topPlayerIcon }
            Badge { source: root.host.topGuildIcon }
            Badge {
                objectName: "guildIcon"
                source: guild.source
                GuildIcon { id: guild; logoId: root.host.guildId }
            }
        }
        HudText {
            objectName: "nameText"
            anchors.verticalCenter: parent.verticalCenter
            x: badges.x + badges.width + badges.spacing
            width: pointsText.x - x - parent.radius
            text: root.host.playerName
            font.pixelSize: root.height * 0.78
            font.weight: Font.DemiBold
        }
        HudText {
            id: pointsText
            anchors.verticalCenter: parent.verticalCenter
            x: parent.width - width - parent.radius
            text: root.host.pointsText
            color: "#ffd488"
            font.pixelSize: root.height * 0.82
            font.weight: Font.Bold
        }
    }
}
