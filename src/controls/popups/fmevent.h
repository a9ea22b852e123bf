/*
 * Carries the chosen item from a floating menu's choose() to the listener that closes the menu.
 */
#pragma once

#include "controls/popups/floatingmenu.h"

#include <optional>

namespace mj {

/// A row of a floating menu was chosen.
class FMEvent final : public Event
{
public:
    static constexpr Name RENDER_CLICK{u"FM.renderClick"};

    explicit FMEvent(QString type, std::optional<FMItem> item = {}, bool bubbles = false,
                     bool cancelable = false)
        : Event(std::move(type), bubbles, cancelable)
        , selectedItem(std::move(item))
    {
    }
    // A field added to this class must be passed on here too, or copies lose it.
    std::unique_ptr<Event> clone() const override
    {
        return std::make_unique<FMEvent>(type(), selectedItem, bubbles(), cancelable());
    }

    const std::optional<FMItem> selectedItem;
};

}
