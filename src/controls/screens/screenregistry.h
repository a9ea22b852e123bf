#pragma once

#include "bus/mediator.h"

namespace mj {

/// The screens that can be asked for; each room adds its own.
class ScreenRegistry
{
public:
    ScreenRegistry() = delete;

    struct Screen {
        QString mediator; ///< the name under which it is registered
        std::function<std::shared_ptr<Mediator>(const QVariant& data)> make;
    };

    /// The name is one of MEnum::Screen. An M that is built from a QVariant gets the request's data.
    template <class M>
    static void add(const QString& name)
    {
        all().insert(name, {M::NAME, [](const QVariant& data) -> std::shared_ptr<Mediator> {
                                if constexpr (std::is_constructible_v<M, const QVariant&>)
                                    return std::make_shared<M>(data);
                                else
                                    return std::make_shared<M>();
                            }});
    }

    /// None for a screen that the client doesn't have.
    static const Screen* find(const QString& name);

private:
    static QHash<QString, Screen>& all();
};

}
