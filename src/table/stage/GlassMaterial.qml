import QtQuick
import QtQuick3D

TileMaterial {
    property color glass
    sourceBlend: CustomMaterial.SrcAlpha
    destinationBlend: CustomMaterial.OneMinusSrcAlpha
    fragmentShader: "shaders/glass.frag"
}
