import QtQuick
import QtQuick3D
import Mahjong.Table

TileMaterial {
    property color glass
    sourceBlend: CustomMaterial.SrcAlpha
    destinationBlend: CustomMaterial.OneMinusSrcAlpha
    fragmentShader: "shaders/glass.frag"
}
