#pragma once

#include <QObject>

#include <memory>

namespace mj {

/// An object that lives in shared pointers. Timers, tweens and events hold their owner while they call it, so
/// one that is dropped by its own call stays until the call returns.
class Held
{
public:
    virtual ~Held() = default;
    virtual std::shared_ptr<const void> hold() const = 0;

    static std::shared_ptr<const void> owner(const QObject* object)
    {
        const auto* held = dynamic_cast<const Held*>(object);
        return held ? held->hold() : nullptr;
    }
};

}
