import Mahjong.Controls

// A label each of whose lines runs from a light top to a dark bottom.
GradientText {
    font.family: Theme.family
    font.pixelSize: Theme.textM
}
