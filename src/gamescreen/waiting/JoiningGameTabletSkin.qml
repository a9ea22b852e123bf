import QtQuick
import Mahjong.Controls
import Mahjong.Gamescreen

JoiningGamePhoneSkin {
    margin: Theme.s8
}
