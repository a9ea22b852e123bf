#pragma once

#include "controls/frame/viewmediator.h"
#include "controls/popups/mpanel.h"

namespace mj {

/// All of PopupMediator that needn't know the view's class.
class PopupMediatorBase : public ViewMediator
{
    Q_OBJECT
public:
    /// Later: the mediator opens the popup itself, once it has filled it.
    enum class Opening { Now, Later };

    ~PopupMediatorBase() override;
    void onDropped() final;

protected:
    PopupMediatorBase(const QString& name, View* host, std::shared_ptr<PopupView> popup, Opening opening);

    /// Over the host; throws without one.
    void openPopup(bool isModal = true);
    /// Asks to be dropped, with REMOVE_POPUP.
    void closePopup() const;
    /// The mediator is being dropped; the popup is still open.
    virtual void onLeaving() {}
    PopupView& anyPopup() const { return *m_popup; }

private:
    void letGo();

    const std::shared_ptr<PopupView> m_popup;
};

/// The mediator of a popup: a V opens over the host as it is built, has its actions answered and closes when
/// the mediator is dropped. When the popup closes first, by the back key or with its screen, the mediator
/// goes.
///
///     InvitationMediator::InvitationMediator(View* host, const QVariant& params) : PopupMediator(NAME, host)
///     {
///         onAction(Invitation::CLOSE, [this] { closePopup(); });
///     }
template <class V>
class PopupMediator : public PopupMediatorBase
{
protected:
    PopupMediator(const QString& name, View* host, Opening opening = Opening::Now)
        : PopupMediatorBase(name, host, makeView<V>(), opening)
    {
    }

    /// There as long as the mediator is, closed once that was dropped.
    V& popup() const { return static_cast<V&>(anyPopup()); }
};

}
