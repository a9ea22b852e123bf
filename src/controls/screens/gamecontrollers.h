#pragma once

#include "bus/mediator.h"

namespace mj {

/// What runs a game at the table, by game type; each rule variant brings its own. There is at most one at a
/// time, registered on the bus under its own name.
class GameControllers
{
public:
    GameControllers() = delete;

    struct Controller {
        /// The type as the trace calls it.
        QString label;
        QString mediator;
        std::function<std::shared_ptr<Mediator>(QObject* view)> make;
    };

    /// M is built from the view that the request to enter names, none as a rule.
    template <class M>
    static void add(int gameType, const QString& label)
    {
        all().insert(gameType, {label, M::NAME, [](QObject* view) -> std::shared_ptr<Mediator> {
                                    return std::make_shared<M>(view);
                                }});
    }

    /// Builds the controller of a game type and starts it. Throws for a type without one.
    static void start(int gameType, QObject* view);
    /// Null while none runs.
    static std::shared_ptr<Mediator> running();
    /// Ends the controller that runs, if any.
    static void drop();

private:
    static QHash<int, Controller>& all();
};

}
