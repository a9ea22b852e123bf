#pragma once

#include "base/log.h"
#include "bus/mediator.h"
#include "controls/popups/mpanel.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

/// A mediator that stands for an open popup: its view opens with it and closes when it is dropped.
template <class V>
class PopupMediator : public Mediator
{
public:
    void onDropped() override
    {
        guarded(name(), "destroy()", [this] {
            m_popup->unlisten(this);
            m_popup->close();
            m_popup = nullptr;
        });
    }

protected:
    PopupMediator(const QString& name, View* host)
        : Mediator(name, host)
        , m_popup(makeView<V>())
    {
        m_popup->open(host);
        m_popup->centerPopup();
    }
    V& popup() const { return *m_popup; }
    void closePopup() const { notify(NotifConst::COMMAND::REMOVE_POPUP, QVariantMap{{"med", name()}}); }

private:
    std::shared_ptr<V> m_popup;
};

}
