#pragma once

#include "controls/screens/viewext.h"

namespace mj {

/// Shows one screen at a time. A new one fades in over the old one, which is then destroyed.
class ViewNavigator : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    // The screens take turns in two places, so that the one that leaves keeps its skin while it fades.
    Q_PROPERTY(mj::ViewExt* firstView READ firstView NOTIFY activeViewChanged)
    Q_PROPERTY(mj::ViewExt* secondView READ secondView NOTIFY activeViewChanged)
    Q_PROPERTY(bool isSecondActive READ isSecondActive NOTIFY activeViewChanged)
    Q_PROPERTY(mj::ViewExt* activeView READ activeView NOTIFY activeViewChanged)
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
    /// Before the screen is made.
    void screenWanted();
    void activeViewChanged();

private:
    ViewExt* firstView() const { return m_isSecondActive ? m_leaving : m_active; }
    ViewExt* secondView() const { return m_isSecondActive ? m_active : m_leaving; }
    bool isSecondActive() const { return m_isSecondActive; }
    void show(ViewExt* view);
    void endFade();

    QPointer<ViewExt> m_active;
    QPointer<ViewExt> m_leaving;
    quint64 m_fade = 0;
    bool m_isSecondActive = false;
};

}
