import Mahjong.Controls

// A text with one gradient over all of it; black until it is given colours.
GradientText {
    perLine: false
    topColor: "black"
    bottomColor: "black"
    font.family: Theme.family
    font.pixelSize: Theme.textM
}
