import QtQuick
import Mahjong.Chat
import Mahjong.Controls

// The messages of a chat, the newest at the bottom. `row` draws one; `follow` is told where to go.
Flickable {
    id: root
    required property ChatDGS host
    property Component row
    property color hintColor: Theme.inkSoft
    readonly property real textHeight: messagesGroup.height
    signal follow(real position)

    objectName: "scroller"
    clip: true
    contentHeight: Math.max(height, messagesGroup.height)
    boundsBehavior: Flickable.StopAtBounds
    Component.onCompleted: host.opened()
    onMovementStarted: host.dragStarted()
    onMovementEnded: host.dragEnded(contentY)
    onContentYChanged: Qt.callLater(markSeen) // qmllint disable type
    onHeightChanged: Qt.callLater(measure) // qmllint disable type
    onVisibleChanged: {
        if (visible)
            host.opened()
        Qt.callLater(measure) // qmllint disable type
    }

    function measure() {
        // A delayed call can reach a list that is going.
        if (typeof markSeen !== "function")
            return
        messagesGroup.forceLayout()
        // The last words of a player who leaves stay in view above the notice of it, until they are read or the notices
        // would fill the list.
        let newest = 0
        let isNews = false
        for (let i = rows.count - 1; i >= 0; --i) {
            const line = rows.itemAt(i)
            const reach = messagesGroup.height - line.y
            const isNotice = host.row(i).kind === "system"
            if (newest === 0 || (!isNotice && !(isNews && line.message.read))) // qmllint disable type
                newest = reach
            if (!isNotice || reach >= height)
                break
            isNews = isNews || !line.message.read
        }
        host.measured(messagesGroup.height, height, newest)
        markSeen()
    }
    function markSeen() {
        if (!visible)
            return
        messagesGroup.forceLayout()
        let last = rows.count - 1
        while (last > 0 && messagesGroup.y + rows.itemAt(last).y >= contentY + height)
            --last
        host.seen(last)
    }

    Column {
        id: messagesGroup
        objectName: "messagesGroup"
        width: root.width
        y: Math.max(0, root.height - height)
        onHeightChanged: Qt.callLater(root.measure) // qmllint disable type
        Repeater {
            id: rows
            model: root.host.messages
            delegate: root.row
            // Other messages may take just as much room as those before them.
            onItemAdded: Qt.callLater(root.measure) // qmllint disable type
            onItemRemoved: (index, item) => {
                const above = Math.max(0, Math.min(item.height, root.contentY - item.y))
                root.contentY = root.host.keptPlace(root.contentY, above)
            }
        }
    }
    TextLine {
        width: root.width
        height: root.height
        visible: messagesGroup.height === 0 && root.height >= implicitHeight
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        wrapMode: Text.Wrap
        text: Ui.texts.value(root.host.hasChat ? "UI.Words.NothingHere" : "Chat.Empty.Choose")
        color: root.hintColor
    }
    WheelHandler {
        onWheel: event => root.host.wheelTurned(event.angleDelta.y / 120)
    }
    Connections {
        target: root.host
        function onScrollIUpdated() { root.follow(root.host.scrollValue) }
    }
}
