import QtQuick3D

CustomMaterial {
    property TextureInput picture
    shadingMode: CustomMaterial.Unshaded
    vertexShader: "shaders/solid.vert"
    fragmentShader: "shaders/solid.frag"
}
