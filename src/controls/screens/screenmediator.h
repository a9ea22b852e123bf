#pragma once

#include "controls/frame/viewmediator.h"
#include "controls/screens/viewext.h"

namespace mj {

/// The class of a screen's view, handed over as a value.
struct ScreenClass {
    const QMetaObject* type;
    ViewFactory make;
};
template <class V>
ScreenClass screenClass()
{
    return {&V::staticMetaObject, viewFactory<V>()};
}

/// All of ScreenMediator that needn't know the view's class.
class ScreenMediatorBase : public ViewMediator
{
    Q_OBJECT
public:
    void onDropped() final;

    /// Asks for another screen, one of MEnum::Screen; that drops the mediator of the shown one.
    static void changeScreen(const QString& screen, const QVariant& data = {});

protected:
    ScreenMediatorBase(const QString& name, const ScreenClass& screen);

    /// The mediator is being dropped; the view, if it has come, is still there.
    virtual void onLeaving() {}

private:
    virtual void viewAdded() = 0;
    void letGo();
};

/// The mediator of a screen. It asks the navigator for a V as it is built, gets it a frame later, answers its
/// actions and lets go of it when it is dropped. Of two views that come, it keeps the later one.
///
///     TipsMediator::TipsMediator() : ScreenMediator(NAME)
///     {
///         onAction(Tips::BACK, [] { changeScreen(MEnum::Screen::LOBBY); });
///     }
template <class V>
class ScreenMediator : public ScreenMediatorBase
{
protected:
    /// A mediator that several screens derive from names the subclass of V that is wanted.
    explicit ScreenMediator(const QString& name, const ScreenClass& screen = screenClass<V>())
        : ScreenMediatorBase(name, screen)
    {
    }

    /// The view is there and gets what it shows.
    virtual void onViewAdded(V&) {}
    /// None before the view has come and after the mediator was dropped.
    V* screen() const { return view<V>(); }

private:
    void viewAdded() final { onViewAdded(*screen()); }
};

}
