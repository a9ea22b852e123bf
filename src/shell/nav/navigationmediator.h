#pragma once

#include "bus/mediator.h"
#include "controls/frame/mapplication.h"

namespace mj {

class NavigationBar;

/// Puts the screens' views on the stage and keeps the navigation bar.
class NavigationMediator : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.NavigationMediator"};

    explicit NavigationMediator(QObject* application);
    ~NavigationMediator() override;

    /// The screen shown last, one of MEnum::Screen; null before the first.
    QString currentScreen;
    /// Tells the bar where the player is now.
    void markPlace();
    /// Over which popups open.
    MApplication* rootView() const { return view<MApplication>(); }

    void onDropped() override;

private:
    /// The screen behind an entry of the bar; nothing for any other.
    void showPlace(const QString& choice);

    std::shared_ptr<NavigationBar> m_bar;
};

}
