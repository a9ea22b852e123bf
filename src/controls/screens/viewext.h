#pragma once

#include "controls/frame/view.h"

#include <QRectF>

namespace mj {

/// The base of every screen: one hook for the device's back key, one place to let go of everything.
class ViewExt : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    /// How far a head reaches down that is higher than the usual bar; toasts lie below it.
    Q_PROPERTY(double headHeight MEMBER m_headHeight NOTIFY headHeightChanged)
    /// How much at its right edge its buttons need; toasts lie beside them.
    Q_PROPERTY(double edgeWidth MEMBER m_edgeWidth NOTIFY edgeWidthChanged)
    /// Where a single notice at a time may lie, on a screen that has no corner for a stack of toasts.
    Q_PROPERTY(QRectF noticePlace MEMBER m_noticePlace NOTIFY noticePlaceChanged)
    /// What a table leaves to a panel from elsewhere; empty on a screen that it may fill.
    Q_PROPERTY(QRectF panelPlace MEMBER m_panelPlace NOTIFY panelPlaceChanged)
    /// A table reaches to the glass on all sides and keeps its parts off the edges itself.
    Q_PROPERTY(bool isTable READ isTable CONSTANT)
public:
    using View::View;

    /// The device's back key, delivered once for each press.
    void backKey() { backKeyHandler(); }
    /// Ends the screen when it has left the stage.
    void leaveStage();
    /// Whether a game is played on it, which no question or notice from elsewhere may block.
    virtual bool isTable() const { return false; }
    /// Whether the game waits for the player's move. Whoever overrides it tells MApplication of each change.
    virtual bool awaitsMove() const { return false; }

Q_SIGNALS:
    void headHeightChanged();
    void edgeWidthChanged();
    void noticePlaceChanged();
    void panelPlaceChanged();

protected:
    /// Each screen's own way back; nothing here.
    virtual void backKeyHandler() {}
    /// Runs once, when the screen has left the stage.
    virtual void destroy() {}

private:
    double m_headHeight = 0;
    double m_edgeWidth = 0;
    QRectF m_noticePlace;
    QRectF m_panelPlace;
    bool m_left = false;
};

}
