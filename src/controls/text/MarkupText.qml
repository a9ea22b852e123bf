import QtQuick
import Mahjong.Controls

// A text of ours with tags. Left to itself, markup takes a no-break space for any other.
TextLine {
    property string markup
    textFormat: Text.StyledText
    text: markup.replace(/\u00a0/g, "&nbsp;")
}
