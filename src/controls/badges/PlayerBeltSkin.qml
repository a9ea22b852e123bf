import QtQuick
import Mahjong.Controls

// The whole belt, with a dollar for money play and the game type that it belongs to.
Item {
    id: root
    required property PlayerBelt host
    implicitWidth: Math.max(Theme.u(32), beltIcon.implicitWidth)
    implicitHeight: Math.max(Theme.u(16), beltIcon.implicitHeight, dollarIcon.visible ? dollarIcon.implicitHeight : 0)

    BeltPicture {
        id: beltIcon
        objectName: "beltIcon"
        anchors.centerIn: parent
        belt: root.host.beltValue
        black: root.host.isPs
    }
    Image {
        id: dollarIcon
        objectName: "dollarIcon"
        x: beltIcon.x + 10
        anchors.verticalCenter: parent.verticalCenter
        visible: root.host.showDollarSign && root.host.cashMode !== 30 // fun only
        source: Ui.picture("iconDollar")
    }
    TextLine {
        id: gameTypeLabel
        objectName: "beltLabel"
        anchors.centerIn: beltIcon
        font.pixelSize: Theme.u(8)
        color: "black"
    }
    // Without a game type the label stays as it was.
    function showGameType() {
        if (host.gameTypeId <= 0)
            return
        gameTypeLabel.text = Ui.texts.value("Enum.GameTypeShort." + host.gameTypeId)
        gameTypeLabel.color = [10, 20, 30].includes(host.beltValue) ? "black" : "white" // qmllint disable type
    }
    Component.onCompleted: showGameType()
    Connections {
        target: root.host
        function onPropertiesUpdated() { root.showGameType() }
    }
}
