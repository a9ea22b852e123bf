/*
 * Ties a C++ type to one key of a named store. A read goes to the Read function if there is one;
 * otherwise it takes the stored value if its JSON type fits, and else the default. A write passes
 * through Accept, if given, on its way to the store. The object caches no value, so two settings
 * with the same store and key agree.
 */
#pragma once

#include "base/name.h"
#include "settings/stores/localstore.h"

#include <type_traits>

namespace mj {

/// What a read does when it finds no value.
enum class OnRead { StoreDefault, GiveDefault };

/// One value of a device-local store, used like a variable: `GAME.tileMatching = false`.
template <class T>
class Setting
{
public:
    using Default = std::conditional_t<std::is_same_v<T, QString>, Name, T>;
    /// A read with rules of its own.
    using Read = T (*)(LocalStore& store, const QString& key);
    /// Turns a written value into the one that is stored.
    using Accept = T (*)(const T& value);

    constexpr Setting(Name store, Name key, Default fallback, OnRead onRead = OnRead::StoreDefault)
        : m_store(store)
        , m_key(key)
        , m_default(fallback)
        , m_onRead(onRead)
    {
    }
    constexpr Setting(Name store, Name key, Read read, Accept accept = nullptr)
        : m_store(store)
        , m_key(key)
        , m_read(read)
        , m_accept(accept)
    {
    }

    T value() const
    {
        LocalStore store(m_store);
        if (m_read) return m_read(store, m_key);
        const QJsonValue stored = store.value(m_key);
        if constexpr (std::is_same_v<T, bool>) {
            if (stored.isBool()) return stored.toBool();
        } else if constexpr (std::is_same_v<T, QString>) {
            if (stored.isString()) return stored.toString();
        } else {
            // JSON numbers are read as doubles, so for an int a fraction is dropped: 10.7 gives
            // 10.
            if (stored.isDouble()) return static_cast<T>(stored.toDouble());
        }
        // A stored value of the wrong type also ends up here and is replaced by the default,
        // unless GiveDefault leaves it alone.
        if (m_onRead == OnRead::StoreDefault) store.setValue(m_key, QJsonValue(T(m_default)));
        return m_default;
    }
    operator T() const { return value(); }

    // Const because the value lives in the store and no member changes.
    const Setting& operator=(const T& value) const
    {
        LocalStore(m_store).setValue(m_key, QJsonValue(m_accept ? m_accept(value) : value));
        return *this;
    }

private:
    static constexpr Default nothing()
    {
        if constexpr (std::is_same_v<Default, Name>)
            return u"";
        else
            return {};
    }

    Name m_store;
    Name m_key;
    Default m_default = nothing();
    OnRead m_onRead = OnRead::StoreDefault;
    Read m_read = nullptr;
    Accept m_accept = nullptr;
};

}
