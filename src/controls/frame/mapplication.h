#pragma once

#include "controls/popups/popuplayer.h"
#include "controls/screens/viewnavigator.h"

namespace mj {

/// The root of everything on the screen, from the bottom: the background picture, the 3D stage, the
/// navigation area over the navigator, the popups, the splash picture, the alerts. It knows in which order
/// all that is open lies: what lies on top hears the back key first, and what belongs to something ends with
/// it.
class MApplication : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(mj::View* navArea READ navArea NOTIFY partsChanged)
    Q_PROPERTY(mj::View* stage READ stage NOTIFY partsChanged)
    Q_PROPERTY(mj::ViewNavigator* navigator READ navigator CONSTANT)
    Q_PROPERTY(mj::PopupLayer* popups READ popupLayer CONSTANT)
    Q_PROPERTY(mj::PopupLayer* alertContainer READ alertContainer CONSTANT)
    Q_PROPERTY(bool bgVisible READ bgVisible WRITE setBgVisible NOTIFY bgVisibleChanged)
    Q_PROPERTY(double headHeight MEMBER m_headHeight NOTIFY toastsMoved)
    Q_PROPERTY(double edgeWidth MEMBER m_edgeWidth NOTIFY toastsMoved)
    Q_PROPERTY(QRectF noticePlace MEMBER m_noticePlace NOTIFY toastsMoved)
    Q_PROPERTY(QRectF panelPlace MEMBER m_panelPlace NOTIFY toastsMoved)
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
    View* stage() const { return m_stage; }
    void setStage(View* view);

    /// The background picture and the stage take each other's place.
    bool bgVisible() const { return m_bgVisible; }
    void setBgVisible(bool visible);
    /// The splash picture, over all but the alerts.
    bool splashVisible() const { return m_splashVisible; }
    void setSplashVisible(bool visible);

    /// How far navigation and head of the shown screen reach down. A table has none.
    double headHeight() const { return isAtTable() ? 0 : m_headHeight; }
    /// How much at the right edge the shown screen keeps for its buttons, the device's own inset included.
    double edgeWidth() const { return m_edgeWidth; }
    /// The shown screen's place for a single notice; empty where toasts are stacked at the edge.
    const QRectF& noticePlace() const { return m_noticePlace; }
    /// What the shown screen leaves to a panel; empty where it may fill the screen.
    const QRectF& panelPlace() const { return m_panelPlace; }

    /// What is open over the screen, the uppermost first.
    static QList<PopupView*> openPopups();
    /// Whether a question is open, so that nothing else has the player's eye.
    static bool isAsking();
    /// The device's back key: the shown screen gets it when nothing above takes it.
    Q_INVOKABLE void backKeyPressed();
    /// Closes all that belongs to what has ended.
    static void closeWith(Until ended);
    /// Whether the screen is a table, which nothing from elsewhere may hide.
    static bool isAtTable();
    static bool isMoveAwaited();
    /// Has each popup look anew at what the screen leaves to it.
    static void screenChanged();

Q_SIGNALS:
    void partsChanged();
    void bgVisibleChanged();
    void splashVisibleChanged();
    void toastsMoved();

private:
    static MApplication* s_instance;
    ViewNavigator m_navigator;
    PopupLayer m_popups;
    PopupLayer m_alerts;
    QPointer<View> m_navArea;
    QPointer<View> m_stage;
    bool m_bgVisible = true;
    bool m_splashVisible = false;
    double m_headHeight = 0;
    double m_edgeWidth = 0;
    QRectF m_noticePlace;
    QRectF m_panelPlace;
};

}
