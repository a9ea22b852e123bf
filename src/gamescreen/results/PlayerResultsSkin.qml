import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

// A player's card. It is seen from afar, so it has few words in large letters.
ResultsBoard {
    id: root
    required property PlayerResults host
    readonly property bool hasWinnings: host.state === "withWinnings"
    // The deal's winner shines first; once the places are told, the game's.
    readonly property bool shines: host.placeAlpha > 0 ? host.placeNumber === 1
                                                       : host.isDealWinner && host.sPtsGet > 0
    readonly property real column: 158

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
        y: 14
        width: (place.visible ? place.x - 6 : root.width - 14) - x
        height: 42
        verticalAlignment: Text.AlignVCenter
        text: root.host.playerName
        elide: Text.ElideMiddle
        font.pixelSize: 36
        font.weight: Font.DemiBold
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 28
    }
    Rectangle {
        id: place
        x: root.width - width - 12
        y: 13
        width: 72
        height: 44
        radius: 12
        visible: root.host.placeString !== "" && root.host.placeAlpha > 0
        opacity: Math.min(1, root.host.placeAlpha)
        color: root.shines ? Theme.accent : Theme.panel
        TextLine {
            anchors.centerIn: parent
            text: root.host.placeString
            font.pixelSize: 34
            font.weight: Font.Bold
        }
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
            opacity: root.host.isAway ? 0.4 : 1
            view: root.host.avPic
        }
        FALabel {
            anchors.centerIn: parent
            visible: root.host.isAway
            text: Chars.robot
            font.pixelSize: 56
        }
        Row {
            x: 3
            y: parent.height - height - 3
            spacing: 1
            Image {
                width: 34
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
    }
    // A tap on the card shows that hand.
    Rectangle {
        x: 82
        y: 138
        width: 66
        height: width
        radius: width / 2
        visible: root.host.showsViewHand
        color: Theme.feltLight
        border.width: 3
        border.color: Theme.ivory
        FALabel {
            anchors.centerIn: parent
            text: Chars.eye
            ink: Theme.ivory
            font.pixelSize: 36
        }
        MouseArea {
            anchors.fill: parent
            onClicked: root.host.viewHand()
        }
    }
    HudText {
        objectName: "lPoints"
        x: 130
        y: root.host.isRated ? 52 : 56
        width: root.width - x - 18
        height: root.host.isRated ? 64 : 80
        horizontalAlignment: Text.AlignRight
        verticalAlignment: Text.AlignVCenter
        text: root.host.pointsText
        font.pixelSize: root.host.isRated ? 58 : 68
        font.weight: Font.Bold
        fontSizeMode: Text.HorizontalFit
    }
    // The amount rises to its place.
    Row {
        anchors.right: parent.right
        anchors.rightMargin: 18
        y: (root.host.isRated ? 112 : 138) + 44 * (1 - root.host.risen)
        height: root.host.isRated ? 48 : 56
        spacing: 6
        visible: root.hasWinnings || root.host.showsGain
        opacity: Math.min(1, root.host.risen * 1.5)
        Image {
            id: icon
            anchors.verticalCenter: parent.verticalCenter
            visible: root.hasWinnings && root.host.winningsIcon !== ""
            width: 34
            height: 34
            source: visible ? Ui.largePicture(root.host.winningsIcon) : ""
        }
        HudText {
            readonly property real amount: root.hasWinnings ? root.host.winningsCnt : root.host.sPtsGet
            height: parent.height
            verticalAlignment: Text.AlignVCenter
            width: Math.min(implicitWidth, root.width - root.column - 18 - (icon.visible ? icon.width + 6 : 0))
            text: root.host.amountText
            color: amount > 0 ? "#9be38a" : Hud.urgent
            font.pixelSize: 42
            font.weight: Font.Bold
            fontSizeMode: Text.HorizontalFit
        }
    }
    // The new rating, which is told with the places. Beside its name it would be too small to be read on a phone.
    Row {
        anchors.right: parent.right
        anchors.rightMargin: 18
        y: 160
        height: 42
        spacing: 8
        visible: root.host.isRated && root.host.placeAlpha > 0
        opacity: Math.min(1, root.host.placeAlpha)
        FALabel { height: parent.height; text: "\uf201"; ink: Theme.accent; font.pixelSize: 28 }
        HudText {
            objectName: "rating"
            height: parent.height
            verticalAlignment: Text.AlignVCenter
            text: root.host.sRating
            font.pixelSize: 32
            font.weight: Font.DemiBold
        }
    }
}
