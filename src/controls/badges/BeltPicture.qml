import QtQuick
import Mahjong.Controls

// The picture of a belt in one of its forms: "" (the whole belt), "Icon" or "IconNew".
Image {
    property int belt: 0
    property string form
    property bool black: false
    property bool large: false
    readonly property string grade: ({
            10: "White", 20: "WhiteOneGreenStripe", 30: "WhiteTwoGreenStripes",
            40: "Green", 50: "GreenOneBrownStripe", 60: "GreenTwoBrownStripes",
            70: "Brown", 80: "BrownOneBlackStripe", 90: "BrownTwoBlackStripes", 100: "Black"
        })[belt] || (form === "" ? "" : "White")
    readonly property string name: black ? "beltBlack" : grade === "" ? "" : "belt" + grade + form

    source: large ? Ui.largePicture(name) : Ui.picture(name)
    fillMode: Image.PreserveAspectFit
    mipmap: true
}
