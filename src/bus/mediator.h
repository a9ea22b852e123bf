#pragma once

#include "base/held.h"
#include "base/name.h"
#include "bus/notification.h"
#include "bus/notifier.h"

#include <QObject>
#include <QPointer>
#include <QStringList>

#include <memory>

namespace mj {

/// A long-lived participant that owns a view or a task and reacts to notifications.
/// Lives in a shared pointer: one that is dropped inside its own handler stays until the handler returns.
class Mediator : public QObject, public Notifier, public Held, public std::enable_shared_from_this<Mediator>
{
    Q_OBJECT
public:
    explicit Mediator(QString name, QObject* view = nullptr)
        : m_name(std::move(name))
        , m_view(view)
    {
    }

    const QString& name() const { return m_name; }
    std::shared_ptr<const void> hold() const override { return weak_from_this().lock(); }
    QObject* view() const { return m_view; }
    template <class View>
    View* view() const
    {
        return qobject_cast<View*>(m_view.data());
    }

    /// Read once, when the mediator is added.
    virtual QStringList interests() const { return {}; }
    virtual void onNotification(Notification& notification) { Q_UNUSED(notification) }
    virtual void onAdded() {}
    virtual void onDropped() {}

protected:
    void setView(QObject* view) { m_view = view; }

private:
    QString m_name;
    QPointer<QObject> m_view;
};

/// The base of the game controllers.
class MediatorBase : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.mediators.MediatorBase"};

    explicit MediatorBase(const QString& name = {}, QObject* view = nullptr)
        : Mediator(name.isEmpty() ? NAME.str() : name, view)
    {
    }
};

}
