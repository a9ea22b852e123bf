#pragma once

#include "controls/viewext.h"

namespace mj {

/// Shows one screen at a time. A new one fades in over the old one, which is then destroyed.
class ViewNavigator : public View
{
    Q_OBJECT
    Q_PROPERTY(QObject* activeView READ activeViewObject NOTIFY activeViewChanged)
    Q_PROPERTY(QObject* leavingView READ leavingViewObject NOTIFY activeViewChanged)
    Q_PROPERTY(int fadeTime READ fadeTime CONSTANT)
public:
    static constexpr Name ELEMENT_ADDED{u"elementAdd"};

    using View::View;

    /// Makes a screen and shows it at the next update, when the running notification has been handled.
    void pushView(const ViewFactory& factory);
    void popView();
    ViewExt* activeView() const { return m_active; }

    int fadeTime() const { return 220; }

Q_SIGNALS:
    void activeViewChanged();

private:
    QObject* activeViewObject() const { return m_active; }
    QObject* leavingViewObject() const { return m_leaving; }
    void show(ViewExt* view);
    void endFade();

    QPointer<ViewExt> m_active;
    QPointer<ViewExt> m_leaving;
    quint64 m_fade = 0;
};

}
