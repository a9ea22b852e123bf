import QtQuick
import QtQuick3D
import Mahjong.Controls

// The centre block with all that belongs to it, and the name plates of the seats.
Node {
    id: root
    required property QtObject drawing

    Texture {
        id: middle
        textureData: root.drawing.middle
        generateMipmaps: true
        mipFilter: Texture.Linear
    }
    Texture {
        id: dice
        textureData: root.drawing.dice
        generateMipmaps: true
        mipFilter: Texture.Linear
    }
    Repeater3D {
        model: root.drawing.solids
        Model {
            required property QtObject modelData
            geometry: modelData.shape
            position: modelData.position
            rotation: modelData.rotation
            visible: modelData.isVisible
            materials: SolidMaterial { picture: TextureInput { texture: modelData.isDie ? dice : middle } }
        }
    }
    Repeater3D {
        model: root.drawing.plates
        Model {
            id: plate
            required property QtObject modelData
            geometry: modelData.shape
            position: modelData.position
            rotation: modelData.rotation
            visible: modelData.isVisible
            materials: SolidMaterial {
                sourceBlend: CustomMaterial.One
                destinationBlend: CustomMaterial.OneMinusSrcAlpha
                picture: TextureInput {
                    texture: Texture {
                        sourceItem: ViewSkin {
                            width: 768
                            height: 72
                            view: plate.modelData.view
                        }
                    }
                }
            }
        }
    }
}
