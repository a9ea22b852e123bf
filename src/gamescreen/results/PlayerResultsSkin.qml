import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A player's card. It is seen from afar, so it has few words in large letters.
ResultsBoard {
    id: root
    required property PlayerResults host
    readonly property bool hasWinnings: host.state === "withWinnings"
    // The deal's winner shines first; once the places are told, the game's.
    readonly property bool shines: host.placeAlpha > 0 ? host.placeString === "1st"
                                                       : host.isDealWinner && host.sPtsGet > 0
    readonly property real column: 124

    implicitWidth: 340
    implicitHeight: 212
    border.width: shines ? 7 : 3
    border.color: shines ? Theme.accent : "#80f8f1e0"

    Image {
        x: 14
        y: 14
        width: 42
        height: 42
        source: root.host.seatWind ? Ui.largePicture("roundWind_" + root.host.seatWind) : ""
    }
    HudText {
        x: 64
        y: 35 - height / 2
        width: root.width - x - 14
        text: root.host.playerName
        font.pixelSize: 36
        font.weight: Font.DemiBold
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 28
    }
    Rectangle {
        x: 16
        y: 66
        width: 100
        height: 130
        radius: 8
        color: Theme.panelShade
        ViewSkin {
            anchors.fill: parent
            anchors.margins: 3
            view: root.host.avPic
        }
        Row {
            anchors.bottom: parent.bottom
            spacing: 2
            Image {
                width: 36
                height: 28
                fillMode: Image.PreserveAspectFit
                source: root.host.countryIcon
            }
            BeltPicture {
                width: 28
                height: 28
                visible: belt > 0
                form: "IconNew"
                large: true
                belt: root.host.belt
            }
        }
        Rectangle {
            x: -6
            y: -4
            width: 78
            height: 44
            radius: 12
            visible: root.host.placeString !== ""
            opacity: Math.min(1, root.host.placeAlpha)
            color: root.shines ? Theme.accent : Theme.panel
            TextLine {
                anchors.centerIn: parent
                text: root.host.placeString
                font.pixelSize: 34
                font.weight: Font.Bold
            }
        }
    }
    HudText {
        objectName: "lPoints"
        x: root.column
        y: 54
        width: root.width - x - 18
        height: 80
        horizontalAlignment: Text.AlignRight
        verticalAlignment: Text.AlignVCenter
        text: root.host.pointsCnt
        font.pixelSize: 68
        font.weight: Font.Bold
        fontSizeMode: Text.HorizontalFit
    }
    Row {
        anchors.right: parent.right
        anchors.rightMargin: 18
        y: 138
        height: 56
        spacing: 6
        visible: root.hasWinnings || root.host.showsGain
        Image {
            anchors.verticalCenter: parent.verticalCenter
            visible: root.hasWinnings && root.host.winningsIcon !== ""
            width: 38
            height: 38
            source: visible ? Ui.largePicture(root.host.winningsIcon) : ""
        }
        HudText {
            readonly property real amount: root.hasWinnings ? root.host.winningsCnt : root.host.sPtsGet
            anchors.verticalCenter: parent.verticalCenter
            width: Math.min(implicitWidth, root.hasWinnings ? 128 : 160)
            text: (amount > 0 ? "+" : "") + (root.hasWinnings ? root.host.winningsText : amount)
            color: amount > 0 ? "#9be38a" : Hud.urgent
            font.pixelSize: 42
            font.weight: Font.Bold
            fontSizeMode: Text.HorizontalFit
        }
    }
    FALabel {
        x: root.column
        y: 152
        visible: root.host.showsViewHand
        text: Chars.eye
        ink: Theme.ivorySoft
        font.pixelSize: 26
        MouseArea {
            anchors.fill: parent
            onClicked: root.host.viewHand()
        }
    }
    HudText {
        readonly property real time: root.host.floatingTime
        x: root.column
        y: 100 - 64 * Math.pow(time, 3)
        opacity: Math.min(Math.pow(Math.min(1, time * 4), 3), 1 - Math.pow(Math.max(0, time * 4 - 3), 3))
        text: root.host.floatingText
        color: Theme.accent
        style: Text.Outline
        styleColor: Theme.feltDark
        font.pixelSize: Ui.fontSize("glAlt textScrL")
        font.weight: Font.Bold
    }
}
