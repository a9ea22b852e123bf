#pragma once

#include "base/arrival.h"
#include "base/eventdispatcher.h"
#include "base/name.h"

#include <QVariant>
#include <QtQmlIntegration/qqmlintegration.h>

#include <memory>

/// Names an action in the public part of its view, once for all: `Tips::BACK` to the mediator, `host.BACK` to
/// the skin.
#define VIEW_ACTION(NAME, text)                                                                              \
    Q_PROPERTY(QString NAME MEMBER NAME CONSTANT)                                                            \
    static constexpr ::mj::Name NAME{u"" text};

namespace mj {

class PopupLayer;

/// One piece of a screen: its state as properties, its operations as methods, its gestures as events.
/// It knows no QML. Its skin, a QML file chosen by class and style name, draws it and calls it. Views nest by
/// their QObject parents, and bubbling events climb them.
class View : public mj::EventDispatcher
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString styleName READ styleName WRITE setStyleName NOTIFY skinChanged)
    Q_PROPERTY(QUrl skin READ skin NOTIFY skinChanged)
    Q_PROPERTY(QString state READ state WRITE setState NOTIFY stateChanged)
    Q_PROPERTY(bool visible READ isVisible WRITE setVisible NOTIFY visibleChanged)
    Q_PROPERTY(bool enabled READ isEnabled WRITE setEnabled NOTIFY enabledChanged)
    Q_PROPERTY(double opacity READ opacity WRITE setOpacity NOTIFY opacityChanged)
public:
    explicit View(View* parent = nullptr);
    ~View() override;

    View* parentView() const { return qobject_cast<View*>(parent()); }
    /// The layer in which this view's popups open: that of the application it stands in.
    virtual PopupLayer* popupLayer() const;

    const QString& styleName() const { return m_styleName; }
    void setStyleName(const QString& name);
    /// The QML file that draws this view; a class without one of its own is drawn as its base class.
    QUrl skin() const;
    const QString& state() const { return m_state; }
    void setState(const QString& state);
    bool isVisible() const { return m_visible; }
    void setVisible(bool visible);
    bool isEnabled() const { return m_enabled; }
    void setEnabled(bool enabled);
    double opacity() const { return m_opacity; }
    void setOpacity(double opacity);

    /// When it came to its place on the screen, where that matters.
    Arrival arrival;
    /// TapGate asks before it lets one through; the point is the window's.
    virtual bool takesTap(const QPointF& /*at*/) const { return arrival.isSeen(); }
    virtual bool takesKey() const { return arrival.isSeen(); }
    /// When that came which a tap there is for.
    virtual const Arrival& arrivalAt(const QPointF& /*at*/) const { return arrival; }

    /// Tells the mediator what the player wants, as an ActionEvent.
    Q_INVOKABLE virtual void act(const QString& action, const QVariant& data = {});
    /// The same from a part of a view: the event climbs the parents.
    Q_INVOKABLE void actUp(const QString& action, const QVariant& data = {});
    /// The same as an EventExt::CLICK with {action, data}, for the views whose actions are clicks.
    Q_INVOKABLE void click(const QString& action, const QVariant& data = {});

    /// Ends the view: its skin goes first, the object a moment later.
    void dispose();
    bool isDisposed() const { return m_disposed; }
    /// QML takes over an object without a parent that a method hands to it, unless it is told this. Not for
    /// constructors: in a view that QML makes itself, the note would leak.
    void keepFromCollector();

Q_SIGNALS:
    void skinChanged();
    void stateChanged();
    void visibleChanged();
    void enabledChanged();
    void opacityChanged();
    /// The skin lets go of the view.
    void disposed();

protected:
    EventDispatcher* eventParent() const override { return parentView(); }
    /// Sets a member, and says so only when it changes.
    template <class T>
    void change(T& member, const T& value, void (View::*changed)())
    {
        if (member == value) return;
        member = value;
        Q_EMIT(this->*changed)();
    }

private:
    QString m_styleName;
    QString m_state;
    bool m_visible = true;
    bool m_enabled = true;
    double m_opacity = 1;
    bool m_disposed = false;
};

/// Makes a view without a parent that ends properly with its last holder.
template <class V, class... Arguments>
std::shared_ptr<V> makeView(Arguments&&... arguments)
{
    auto* made = new V(std::forward<Arguments>(arguments)...);
    made->keepFromCollector();
    return std::shared_ptr<V>(made, [](V* view) { view->dispose(); });
}

/// A class of views handed over as a value: makes one of them.
using ViewFactory = std::function<View*()>;
template <class V>
ViewFactory viewFactory()
{
    return [] { return new V; };
}

}

Q_DECLARE_METATYPE(mj::ViewFactory)
