import QtQuick3D

CustomMaterial {
    property TextureInput atlas
    shadingMode: CustomMaterial.Unshaded
    vertexShader: "shaders/tile.vert"
    fragmentShader: "shaders/tile.frag"
}
