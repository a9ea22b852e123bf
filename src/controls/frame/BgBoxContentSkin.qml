import Mahjong.Controls

// The box for content within a BgBoxSkin: on green felt.
BgBoxSkin {
    color: Theme.felt
    border.width: Math.max(1, Theme.u(0.75))
    border.color: Theme.feltLight
}
