import QtQuick
import Mahjong.Controls

// A centred line that grows smaller in a language of long words.
TextLine {
    horizontalAlignment: Text.AlignHCenter
    verticalAlignment: Text.AlignVCenter
    fontSizeMode: Text.HorizontalFit
    minimumPixelSize: font.pixelSize * 0.6
    color: Theme.ivory
}
