#pragma once

#include "controls/popups/popuplayer.h"
#include "controls/screens/viewnavigator.h"

namespace mj {

/// The root of everything on the screen, from the bottom: the background picture, the 3D stage, the
/// navigation area over the navigator, the popups, the splash picture, the alerts.
class MApplication : public View
{
    Q_OBJECT
    Q_PROPERTY(QObject* navArea READ navAreaObject NOTIFY partsChanged)
    Q_PROPERTY(QObject* stage READ stageObject NOTIFY partsChanged)
    Q_PROPERTY(QObject* navigator READ navigatorObject CONSTANT)
    Q_PROPERTY(QObject* popups READ popupsObject CONSTANT)
    Q_PROPERTY(QObject* alertContainer READ alertContainerObject CONSTANT)
    Q_PROPERTY(bool bgVisible READ bgVisible WRITE setBgVisible NOTIFY bgVisibleChanged)
    Q_PROPERTY(bool splashVisible READ splashVisible WRITE setSplashVisible NOTIFY splashVisibleChanged)
public:
    MApplication();
    ~MApplication() override;

    /// The one application; there is one before any alert or toast is shown.
    static MApplication* instance() { return s_instance; }

    ViewNavigator* navigator() { return &m_navigator; }
    /// Owns every alert box.
    PopupLayer* alertContainer() { return &m_alerts; }
    PopupLayer* popupLayer() const override { return const_cast<PopupLayer*>(&m_popups); }

    /// What stands in the navigation area, and the 3D view beneath the screens.
    View* navArea() const { return m_navArea; }
    void setNavArea(View* view);
    QObject* stage() const { return m_stage; }
    void setStage(QObject* view);

    bool bgVisible() const { return m_bgVisible; }
    void setBgVisible(bool visible);
    /// The splash picture, over all but the alerts.
    bool splashVisible() const { return m_splashVisible; }
    void setSplashVisible(bool visible);

    /// The device's back key: the shown screen gets it, and nobody else does anything with it.
    Q_INVOKABLE void backKeyPressed();

Q_SIGNALS:
    void partsChanged();
    void bgVisibleChanged();
    void splashVisibleChanged();

private:
    QObject* navAreaObject() const { return m_navArea; }
    QObject* stageObject() const { return m_stage; }
    QObject* navigatorObject() { return &m_navigator; }
    QObject* popupsObject() { return &m_popups; }
    QObject* alertContainerObject() { return &m_alerts; }

    static MApplication* s_instance;
    ViewNavigator m_navigator;
    PopupLayer m_popups;
    PopupLayer m_alerts;
    QPointer<View> m_navArea;
    QPointer<QObject> m_stage;
    bool m_bgVisible = true;
    bool m_splashVisible = false;
};

}
