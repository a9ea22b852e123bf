import QtQuick
import Mahjong.Controls

// What the client or the server has to say.
TextLine {
    property QtObject message
    topPadding: Theme.s1
    bottomPadding: Theme.s1
    leftPadding: Theme.s4
    rightPadding: Theme.s4
    horizontalAlignment: Text.AlignHCenter
    wrapMode: Text.Wrap
    text: message ? message.message : ""
    color: Theme.inkSoft
    font.pixelSize: Theme.textS
}
