#pragma once

#include "base/held.h"
#include "bus/notifier.h"

#include <QObject>

#include <memory>

namespace mj {

/// A long-lived holder of server state: it sends notifications and never receives any.
class Proxy : public QObject, public Notifier, public Held, public std::enable_shared_from_this<Proxy>
{
    Q_OBJECT
public:
    explicit Proxy(QString name)
        : m_name(std::move(name))
    {
    }

    const QString& name() const { return m_name; }
    std::shared_ptr<const void> hold() const override { return weak_from_this().lock(); }
    virtual void onAdded() {}
    virtual void onDropped() {}

private:
    QString m_name;
};

}
