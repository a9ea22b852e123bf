import QtQuick
import QtQuick3D
import Mahjong.Table

// Words, boards and particles: drawn after all else on the table, layer over layer.
Repeater3D {
    id: root
    required property EffectDrawing drawing
    required property bool hasGraphics
    // A flat item of the window, without which the pictures are not painted.
    required property Item shelf

    model: drawing.layers // qmllint disable type
    Model {
        id: layer
        required property EffectLayer modelData
        visible: !modelData.sprites.isEmpty
        depthBias: -1000 * (1 + modelData.order)
        geometry: root.drawing.square
        instancing: modelData.sprites
        materials: CustomMaterial {
            property real onTop: layer.modelData.onTop ? 1 : 0
            property TextureInput picture: TextureInput {
                texture: Texture {
                    sourceItem: root.hasGraphics ? painted : null
                    readonly property LayerPicture painted: LayerPicture {
                        parent: root.shelf
                        visible: false
                        source: layer.modelData
                    }
                    generateMipmaps: true
                    mipFilter: Texture.Linear
                    tilingModeHorizontal: Texture.ClampToEdge
                    tilingModeVertical: Texture.ClampToEdge
                }
            }
            shadingMode: CustomMaterial.Unshaded
            cullMode: Material.NoCulling
            sourceBlend: CustomMaterial.One
            destinationBlend: CustomMaterial.OneMinusSrcAlpha
            vertexShader: "shaders/sprite.vert"
            fragmentShader: "shaders/sprite.frag"
        }
    }
}
