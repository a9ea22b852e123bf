import QtQuick
import QtQuick3D
import Mahjong.Table

// The table as its camera sees it, over the background that the player has chosen.
Item {
    id: root
    required property TableView host
    visible: host.visible || stage.isRehearsing

    // A lost context of the driver takes all that is drawn along. Qt Quick 3D would go on with the items' pictures
    // if it weren't handed the items anew, and makes the rest again only for what comes into the scene.
    property bool hasGraphics: true
    Connections {
        target: root.Window.window
        function onSceneGraphInvalidated() {
            root.hasGraphics = false
            table.parent = null
            table.parent = view.scene
            root.hasGraphics = true
        }
    }

    View3D {
        id: view
        x: stage.viewRect.x
        y: stage.viewRect.y
        // Rehearses at its size, so that the first game finds its buffers.
        width: stage.isShown ? stage.viewRect.width : Window.width
        height: stage.isShown ? stage.viewRect.height : Window.height
        visible: stage.isShown || stage.isRehearsing
        opacity: stage.isShown ? 1 : 0.01
        // Its picture goes to the screen pixel for pixel.
        smooth: false
        camera: eye
        environment: SceneEnvironment {
            backgroundMode: SceneEnvironment.Color
            clearColor: "#0c2b21"
            antialiasingMode: SceneEnvironment.MSAA
            antialiasingQuality: SceneEnvironment.High
            tonemapMode: SceneEnvironment.TonemapModeNone
        }

        PerspectiveCamera {
            id: eye
            position: stage.cameraPosition
            rotation: stage.cameraRotation
            fieldOfView: stage.fieldOfView
            clipNear: stage.nearPlane
            clipFar: stage.farPlane
        }
        Node {
            id: table
            position: stage.containerPosition
            // What lies below is drawn last, where nothing covers it.
            Model {
                visible: stage.hasBackground
                depthBias: 2e9
                geometry: stage.surroundings
                materials: CustomMaterial {
                    property TextureInput picture: TextureInput { texture: background }
                    property vector2d shown: stage.backgroundPart
                    shadingMode: CustomMaterial.Unshaded
                    vertexShader: "shaders/backdrop.vert"
                    fragmentShader: "shaders/backdrop.frag"
                }
            }
            Model {
                visible: stage.isClosed
                depthBias: 1e9
                geometry: stage.closedBoard
                materials: SolidMaterial { picture: TextureInput { texture: ground } }
            }
            Model {
                visible: !stage.isClosed
                depthBias: 1e9
                geometry: stage.board
                materials: SolidMaterial { picture: TextureInput { texture: ground } }
            }
            Model {
                visible: !stage.isClosed
                geometry: stage.strips
                position: stage.stripsPosition
                materials: SolidMaterial {
                    picture: TextureInput { texture: ground }
                    // It is dark down there.
                    brightness: 1 + stage.stripsPosition.y / 60
                }
            }
            Furniture {
                drawing: stage.furniture
                hasGraphics: root.hasGraphics
            }
            Effects {
                drawing: stage.effects
                hasGraphics: root.hasGraphics
                shelf: root
            }
            Model {
                position.y: 0.3
                geometry: stage.tiles.shadowShape
                instancing: stage.tiles.shadows
                materials: CustomMaterial {
                    shadingMode: CustomMaterial.Unshaded
                    sourceBlend: CustomMaterial.SrcAlpha
                    destinationBlend: CustomMaterial.OneMinusSrcAlpha
                    vertexShader: "shaders/shadow.vert"
                    fragmentShader: "shaders/shadow.frag"
                }
            }
            Model {
                geometry: stage.tiles.bodyShape
                instancing: stage.tiles.bodies
                materials: TileMaterial { atlas: TextureInput { texture: tileAtlas } }
            }
            Model {
                geometry: stage.tiles.faceShape
                instancing: stage.tiles.faces
                materials: TileMaterial { atlas: TextureInput { texture: tileAtlas } }
            }
            Model {
                visible: !stage.tiles.glassBodies.isEmpty
                geometry: stage.tiles.bodyShape
                instancing: stage.tiles.glassBodies
                materials: GlassMaterial {
                    atlas: TextureInput { texture: tileAtlas }
                    glass: stage.glass
                }
            }
            Model {
                // Can be read from behind too.
                visible: !stage.tiles.glassFaces.isEmpty
                depthBias: -100
                geometry: stage.tiles.faceShape
                instancing: stage.tiles.glassFaces
                materials: GlassMaterial {
                    atlas: TextureInput { texture: tileAtlas }
                    glass: "transparent"
                    cullMode: Material.NoCulling
                }
            }
        }
    }
    // The processor that stands in for a graphics chip blends no levels of a picture.
    component SharpTexture: Texture {
        generateMipmaps: true
        mipFilter: !generateMipmaps ? Texture.None : stage.isSoftware ? Texture.Nearest : Texture.Linear
    }
    SharpTexture {
        id: tileAtlas
        textureData: stage.tileAtlas
    }
    SharpTexture {
        id: ground
        // Of all that is drawn, it covers most of the screen.
        generateMipmaps: !stage.isSoftware
        tilingModeHorizontal: Texture.ClampToEdge
        tilingModeVertical: Texture.ClampToEdge
        textureData: stage.ground
    }
    Texture {
        id: background
        textureData: stage.background
    }
    BoardOriginals { drawing: stage.effects }
    TableStage {
        id: stage
        x: viewRect.x
        y: viewRect.y
        width: viewRect.width
        height: viewRect.height
    }
}
