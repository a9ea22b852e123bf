#pragma once

#include "bus/mediator.h"

namespace mj {

class View;

/// The popups that can be asked for, by the names of their mediators. A popup is open exactly while its
/// mediator is registered: building one opens it over its host, dropping it closes it.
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

    static bool has(const QString& mediator) { return all().contains(mediator); }
    /// Throws for a popup that the client doesn't have.
    static const Popup& find(const QString& mediator);

    static bool isOpen(const QString& mediator);
    /// Does nothing while the popup is open.
    static void open(const QString& mediator, View* host, const QVariant& params);
    /// Opens the popup, or activates the open one.
    static void openOrActivate(const QString& mediator, View* host, const QVariant& params);

    /// For tests.
    static void add(const Popup& popup);

private:
    static QHash<QString, Popup>& all();
};

}
