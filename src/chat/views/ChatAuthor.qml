import QtQuick
import Mahjong.Chat
import Mahjong.Controls

// The author's name, which opens his menu, with the time beside it.
Item {
    id: root
    property ChatUI host
    property int index
    property chatRow row
    property color ink: Theme.accentText
    property color timeInk: Theme.inkSoft
    property bool hasLaurel: true
    // A player may take a name that looks like the system's, but not its sign and its colour.
    readonly property bool isSystem: row.kind === "system"
    implicitHeight: name.height

    FALabel {
        id: glyph
        anchors.verticalCenter: name.verticalCenter
        text: root.isSystem ? Chars.info_circle : Chars.user
        ink: name.color
        font.pixelSize: Theme.textS
    }
    TextLine {
        id: name
        objectName: "author"
        anchors.left: glyph.right
        anchors.leftMargin: Theme.s1
        readonly property real room: root.width - x - laurel.width
        width: Math.min(implicitWidth, room - (time.visible ? time.width + Theme.s4 : 0))
        // The names of guests differ at their ends.
        elide: Text.ElideMiddle
        text: root.row.author
        color: root.isSystem ? root.timeInk : root.ink
        font.weight: Font.DemiBold
    }
    MouseArea {
        // Reaches down over the text, so that a finger finds it.
        objectName: "btnAuthor" + root.index
        readonly property View host: root.host ? root.host.lines : null
        width: Math.max(Theme.touch, name.x + name.width + Theme.s2)
        height: Theme.touch
        onClicked: mouse => {
            const place = mapToItem(null, mouse.x, mouse.y)
            root.host.authorClicked(root.index, place.x, place.y)
        }
    }
    Image {
        id: laurel
        objectName: "playerRankIcon"
        anchors.left: name.right
        anchors.leftMargin: Theme.s1
        width: visible ? Theme.u(18) : 0
        height: Theme.u(18)
        visible: root.hasLaurel && String(source) !== ""
        source: root.row.playerRankIcon
        fillMode: Image.PreserveAspectFit
        MouseArea {
            id: rankArea
            hoverEnabled: true
            anchors.fill: parent
            anchors.margins: -Theme.u(13)
            onClicked: root.host.rankClicked(root.index)
            ToolTip { text: root.row.playerRankIconTooltip; floats: true; area: rankArea }
        }
    }
    TextLine {
        id: time
        // Who has written it matters more.
        visible: name.implicitWidth <= name.room - width - Theme.s4
        anchors.right: parent.right
        anchors.baseline: name.baseline
        text: root.row.time
        color: root.timeInk
        font.pixelSize: Theme.textS
    }
}
