import QtQuick
import Mahjong.Controls

// What there is to say in place of a list: that it is awaited, is empty, or has failed.
Column {
    id: root
    // "loading", "failed", "empty" or "full".
    property string listState
    property string emptyText: Ui.texts.value("UI.Words.NothingHere")
    signal retry

    anchors.centerIn: parent
    width: Math.min(parent.width - 2 * Theme.s4, Theme.u(420))
    spacing: Theme.s3
    visible: listState !== "full"

    BusyMark {
        anchors.horizontalCenter: parent.horizontalCenter
        running: root.listState === "loading"
        ink: Theme.accent
    }
    TextLine {
        objectName: "list_" + root.listState
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
        text: root.listState === "empty" ? root.emptyText
                                         : Ui.texts.value(root.listState === "failed" ? "UI.Words.LoadFailed" : "UI.Basic.Loading")
        color: Theme.ivory
    }
    TryAgainButton {
        visible: root.listState === "failed"
        onClicked: root.retry()
    }
}
