#pragma once

#include <memory>
#include <utility>

namespace mj {

/// Gives a class its one instance for the whole run: the first call builds it, later ones return it and
/// ignore their arguments.
template <class Self>
class SharedInstance
{
public:
    template <class... Arguments>
    static Self& getInstance(Arguments&&... arguments)
    {
        if (!s_instance) s_instance = std::make_unique<Self>(std::forward<Arguments>(arguments)...);
        return *s_instance;
    }
    /// The instance if there is one already.
    static Self* existing() { return s_instance.get(); }
    /// Drops the instance, so that each test starts without one.
    static void forget() { s_instance.reset(); }

private:
    inline static std::unique_ptr<Self> s_instance;
};

}
