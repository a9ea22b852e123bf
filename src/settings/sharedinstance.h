#pragma once

#include <memory>
#include <utility>
#include <vector>

namespace mj {

/// Knows every SharedInstance that has been built.
class SharedInstances
{
public:
    /// For tests, each of which is a run of its own. The newest goes first, as it may use older ones.
    static void forgetAll()
    {
        while (!s_forgetters.empty()) {
            const auto forget = s_forgetters.back();
            s_forgetters.pop_back();
            forget();
        }
    }

private:
    template <class Self>
    friend class SharedInstance;
    inline static std::vector<void (*)()> s_forgetters;
};

/// Gives a class its one instance for the whole run: the first call builds it, later ones return it and
/// ignore their arguments.
template <class Self>
class SharedInstance
{
public:
    template <class... Arguments>
    static Self& getInstance(Arguments&&... arguments)
    {
        if (!s_instance) {
            s_instance = std::make_unique<Self>(std::forward<Arguments>(arguments)...);
            SharedInstances::s_forgetters.push_back(&SharedInstance::forget);
        }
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
