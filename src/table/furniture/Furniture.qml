import QtQuick
import QtQuick3D
import Mahjong.Controls
import Mahjong.Table

// The centre block with all that belongs to it, and the name plates of the seats.
Node {
    id: root
    required property FurnitureDrawing drawing
    required property bool hasGraphics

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
        model: root.drawing.solids // qmllint disable type
        Model {
            id: solid
            required property FurniturePiece modelData
            geometry: modelData.shape
            position: modelData.position
            rotation: modelData.rotation
            visible: modelData.isVisible
            materials: SolidMaterial {
                picture: TextureInput { texture: solid.modelData.isDie ? dice : middle }
                brightness: solid.modelData.brightness * (solid.modelData.isDie ? 1.08 : 1)
            }
        }
    }
    Repeater3D {
        model: root.drawing.plates // qmllint disable type
        Model {
            id: plate
            required property FurniturePiece modelData
            geometry: modelData.shape
            position: modelData.position
            rotation: modelData.rotation
            visible: modelData.isVisible
            materials: SolidMaterial {
                sourceBlend: CustomMaterial.One
                destinationBlend: CustomMaterial.OneMinusSrcAlpha
                picture: TextureInput {
                    texture: Texture {
                        sourceItem: root.hasGraphics ? face : null
                        readonly property ViewSkin face: ViewSkin {
                            width: 768
                            height: 72
                            view: plate.modelData.view
                            active: plate.modelData.view !== null
                        }
                    }
                }
            }
        }
    }
}
