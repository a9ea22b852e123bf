import QtQuick
import Mahjong.Chat
import Mahjong.Controls
import Mahjong.Models

// What the client or the server has to say.
TextLine {
    property IChatMsgModel message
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
