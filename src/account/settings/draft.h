#pragma once

#include "base/observable.h"

#include <memory>

namespace mj {

/// A copy of a model for the player to edit. It remembers what he has changed, so that his changes can be
/// carried over to a newer original.
template <class M>
class Draft
{
public:
    /// Null while there has been no original.
    const std::shared_ptr<M>& copy() const { return m_copy; }

    void follow(const std::shared_ptr<M>& original)
    {
        if (!original) return;
        m_copy = original->clone();
        for (const auto& [name, value] : m_changes.asKeyValueRange())
            m_copy->setProperty(qPrintable(name), value);
        QObject::connect(
            m_copy.get(), &Observable::fieldChanged, &m_listener,
            [this](const QString& name, const QVariant&, const QVariant& now) { m_changes[name] = now; });
    }

private:
    std::shared_ptr<M> m_copy;
    /// By the names of the model's properties.
    QVariantMap m_changes;
    QObject m_listener;
};

}
