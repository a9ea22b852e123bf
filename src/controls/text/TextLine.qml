import QtQuick
import Mahjong.Controls

// Any text on the screen. Names and messages of other people come here too, so markup is never guessed at.
Text {
    textFormat: Text.PlainText
    color: Theme.ink
    font.family: Theme.family
    font.pixelSize: Theme.textM
    // A name from the right, too, begins where its row does; a paragraph follows its letters.
    horizontalAlignment: wrapMode === Text.NoWrap ? Text.AlignLeft : undefined
    elide: wrapMode === Text.NoWrap ? Text.ElideRight : Text.ElideNone
}
