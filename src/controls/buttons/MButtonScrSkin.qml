import Mahjong.Controls

// A rounded button that grows with the screen and looks the same in every state.
PushButton {
    readonly property int r: Math.floor(Ui.screenRatio * 12)
    lively: false
    cornerRadius: r
    topPadding: 1.28 * r
    sidePadding: r
    bottomPadding: r
    maximumWidth: 350
}
