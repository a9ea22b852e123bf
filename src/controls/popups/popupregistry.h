#pragma once

#include "bus/mediator.h"

namespace mj {

class View;

/// The popups that can be asked for, by the names of their mediators. A popup is open exactly while its
/// mediator is registered: building one opens it over its host, dropping it closes it. Each room adds its
/// own.
class PopupRegistry
{
public:
    PopupRegistry() = delete;

    struct Popup {
        QString mediator;
        std::function<std::shared_ptr<Mediator>(View* host, const QVariant& params)> make;
        /// Brings an open popup forward, or gives it new contents; empty for one that can't.
        std::function<void(Mediator& open, const QVariant& params)> activate = {};
    };

    /// M is built from the host and, if it takes them, the request's parameters. Its activateGUI(params), if
    /// it has one, is called when it is asked for while open. One that is asked for by a popup name has that
    /// as its NAME.
    template <class M>
    static void add()
    {
        Popup popup{M::NAME, [](View* host, const QVariant& params) -> std::shared_ptr<Mediator> {
                        if constexpr (std::is_constructible_v<M, View*, const QVariant&>)
                            return std::make_shared<M>(host, params);
                        else
                            return std::make_shared<M>(host);
                    }};
        if constexpr (requires(M& open, const QVariant& params) { open.activateGUI(params); })
            popup.activate = [](Mediator& open, const QVariant& params) {
                static_cast<M&>(open).activateGUI(params);
            };
        add(popup);
    }
    static void add(const Popup& popup);

    static bool has(const QString& mediator) { return all().contains(mediator); }
    /// Throws for a popup that the client doesn't have.
    static const Popup& find(const QString& mediator);

    static bool isOpen(const QString& mediator);
    /// Does nothing while the popup is open.
    static void open(const QString& mediator, View* host, const QVariant& params);
    /// Opens the popup, or activates the open one.
    static void openOrActivate(const QString& mediator, View* host, const QVariant& params);

private:
    static QHash<QString, Popup>& all();
};

}
