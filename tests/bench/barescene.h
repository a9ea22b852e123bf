#pragma once

#include <QQmlComponent>
#include <QQmlContext>
#include <QQuickView>

/// What a table's frame is measured against: a box for each of its tiles, as its camera sees them now.
class BareScene : public QQuickView
{
public:
    /// See layoutOf().
    explicit BareScene(const QVariantMap& layout)
    {
        rootContext()->setContextProperty("eye", layout["eye"]);
        auto* component = new QQmlComponent(engine(), this);
        component->setData(boxes, {});
        setResizeMode(QQuickView::SizeRootObjectToView);
        resize(1280, 720);
        m_scene = component->create(rootContext());
        setContent({}, component, m_scene);
        m_scene->setProperty("places", layout["places"]);
    }

    /// Moves twenty of the boxes.
    void sway(double by) { m_scene->setProperty("sway", by); }

private:
    /// The plainest way to draw as many boxes from the same place.
    static constexpr char boxes[] = R"(
import QtQuick
import QtQuick3D
View3D {
    id: view
    property var places: []
    property real sway: 0
    environment: SceneEnvironment {
        backgroundMode: SceneEnvironment.Color
        clearColor: "darkgreen"
        antialiasingMode: SceneEnvironment.MSAA
        antialiasingQuality: SceneEnvironment.High
    }
    PerspectiveCamera {
        position: eye.position
        rotation: eye.rotation
        fieldOfView: 16
        clipNear: 128
        clipFar: 5120
    }
    DirectionalLight { eulerRotation.x: -60 }
    Model {
        source: "#Rectangle"
        scale: Qt.vector3d(8, 8, 1)
        eulerRotation.x: -90
        materials: DefaultMaterial { diffuseColor: "green" }
    }
    Repeater3D {
        model: view.places
        Model {
            source: "#Cube"
            scale: Qt.vector3d(0.35, 0.18, 0.44)
            position: Qt.vector3d(modelData.x + (index < 20 ? view.sway : 0), modelData.y, modelData.z)
            materials: DefaultMaterial { diffuseColor: "ivory" }
        }
    }
}
)";

    QObject* m_scene;
};
