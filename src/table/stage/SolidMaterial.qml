import QtQuick3D
import Mahjong.Table

CustomMaterial {
    property TextureInput picture
    property real brightness: 1
    shadingMode: CustomMaterial.Unshaded
    vertexShader: "shaders/solid.vert"
    fragmentShader: "shaders/solid.frag"
}
