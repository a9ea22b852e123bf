import QtQuick
import Mahjong.Controls

// A glyph of the icon font. The tint, 0xRRGGBB, is added to the colour in which it is drawn.
Text {
    property color ink: Theme.ink
    property int tintColor: 0

    textFormat: Text.PlainText
    font.family: Ui.iconFamily
    font.weight: Font.Black
    font.pixelSize: Theme.textL
    horizontalAlignment: Text.AlignHCenter
    verticalAlignment: Text.AlignVCenter
    color: tintColor === 0 ? ink : Qt.rgba(Math.min(1, ink.r + (tintColor >> 16 & 255) / 255),
                                           Math.min(1, ink.g + (tintColor >> 8 & 255) / 255),
                                           Math.min(1, ink.b + (tintColor & 255) / 255), ink.a)
}
