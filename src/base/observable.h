#pragma once

#include "base/stringutil.h"

#include <QMetaMethod>
#include <QObject>
#include <QVariant>

namespace mj {

/// An object that tells which of its fields changed.
class Observable : public QObject
{
    Q_OBJECT
public:
    /// Writes a field and says so, unless it has that value already.
    template <class T, class V>
    void set(T& field, V&& value, const char* name)
    {
        const T now(std::forward<V>(value));
        if (same(field, now)) return;
        const QVariant before = QVariant::fromValue(field);
        field = now;
        tell(name, before, QVariant::fromValue(now));
    }

Q_SIGNALS:
    void changed();
    void fieldChanged(const QString& name, const QVariant& before, const QVariant& now);

protected:
    /// The setter behind a property. Decoding an answer goes through it too, and needn't pay for telling
    /// nobody.
    template <class T>
    void writeField(T& field, const T& now, const char* name)
    {
        const bool isNew = !same(field, now);
        if (isNew && isWatched()) return set(field, now, name);
        field = now;
        if (isNew) Q_EMIT changed();
    }
    bool isWatched() const
    {
        static const QMetaMethod signal = QMetaMethod::fromSignal(&Observable::fieldChanged);
        return isSignalConnected(signal);
    }

    void tell(const char* name, const QVariant& before, const QVariant& now)
    {
        Q_EMIT fieldChanged(QString::fromLatin1(name), before, now);
        Q_EMIT changed();
    }

    template <class T>
    static bool same(const T& a, const T& b)
    {
        if constexpr (std::is_same_v<T, QString>)
            return sameText(a, b);
        else
            return a == b;
    }
};

}
