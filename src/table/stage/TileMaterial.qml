import QtQuick3D
import Mahjong.Table

CustomMaterial {
    property TextureInput atlas
    shadingMode: CustomMaterial.Unshaded
    vertexShader: "shaders/tile.vert"
    fragmentShader: "shaders/tile.frag"
}
