#pragma once

#include "base/held.h"
#include "bus/notification.h"
#include "bus/notifier.h"

#include <QObject>

#include <functional>
#include <memory>
#include <vector>

namespace mj {

/// Runs for one notification; each gets a new object.
class Command : public QObject, public Notifier
{
    Q_OBJECT
public:
    virtual void execute(Notification& notification) = 0;
};

using CommandFactory = std::function<std::shared_ptr<Command>()>;

template <class C>
CommandFactory commandFactory()
{
    return [] { return std::make_shared<C>(); };
}

/// A command whose work goes on after execute(), as a rule until a server answer. It stays alive until it
/// reports complete(), or abandon() when its work is over without a result.
class AsyncCommand : public Command, public Held, public std::enable_shared_from_this<AsyncCommand>
{
    Q_OBJECT
public:
    /// Executes the command and keeps it alive until it ends; calls `done` if it completes.
    void run(const std::shared_ptr<Notification>& notification, std::function<void()> done = {});
    std::shared_ptr<const void> hold() const override { return weak_from_this().lock(); }
    /// Abandons every running command, for a restart of the client.
    static void abandonAll();

protected:
    void complete();
    void abandon();
    /// Stops keeping the command alive, without completing it: it now lives as long as others hold it.
    void letGo();
    /// The notification that started the command; still valid after execute() has returned.
    const std::shared_ptr<Notification>& notification() const { return m_notification; }

private:
    static std::vector<std::shared_ptr<AsyncCommand>> s_running;
    std::function<void()> m_done;
    std::shared_ptr<Notification> m_notification;
};

/// Runs its commands one after the other with one notification object, each when the one before has
/// completed.
class CommandSequence : public AsyncCommand
{
    Q_OBJECT
public:
    void execute(Notification& notification) final;

protected:
    using Factory = std::function<std::shared_ptr<AsyncCommand>()>;
    template <class C>
    void add()
    {
        m_commands.push_back([] { return std::make_shared<C>(); });
    }

private:
    void next();

    std::vector<Factory> m_commands;
    size_t m_next = 0;
};

}
