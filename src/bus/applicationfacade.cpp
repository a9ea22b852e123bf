/*
 * Keeps the registered commands, mediators and proxies and routes each notification to those who
 * listen for its name. m_receivers is the delivery table: binding a command or adding a mediator
 * fills it, and unbinding or dropping clears it. deliver() walks a snapshot of one list, so
 * handlers may freely register and drop others meanwhile. Handlers, commands and the hooks for
 * adding and dropping run inside guarded().
 */
#include "bus/applicationfacade.h"

#include "base/log.h"

#include <algorithm>

namespace mj {

CommandFactory ApplicationFacade::s_startup;

ApplicationFacade& Notifier::facade()
{
    return ApplicationFacade::getInstance();
}

void Notifier::notifyByName(const QString& name, const QVariant& body, const QString& type)
{
    facade().deliver(name, body, type);
}

std::shared_ptr<Proxy> Notifier::findProxy(const QString& name)
{
    return facade().getProxy(name);
}

ApplicationFacade& ApplicationFacade::getInstance()
{
    // Never destroyed, so that no participant outlives it while the program ends.
    static auto* facade = new ApplicationFacade;
    return *facade;
}

void ApplicationFacade::setStartupCommand(CommandFactory factory)
{
    s_startup = std::move(factory);
}

ApplicationFacade::ApplicationFacade()
{
    // Read once, when the single instance is made; a factory set later has no effect. Without one,
    // startup() finds no receiver and does nothing.
    if (s_startup) bindCommand(STARTUP, s_startup);
}

void ApplicationFacade::startup(QObject* application)
{
    Notifier::notify(STARTUP, application, "startup");
}

void ApplicationFacade::deliver(const QString& name, const QVariant& body, const QString& type)
{
    const auto found = m_receivers.constFind(name);
    if (found == m_receivers.constEnd()) return;
    // NOLINTNEXTLINE(performance-unnecessary-copy-initialization): a receiver may change the list
    const QList<ReceiverPtr> receivers = *found;
    // Shared, because an asynchronous command keeps the notification after the delivery is over.
    const auto notification = std::make_shared<Notification>(name, body, type);
    for (const ReceiverPtr& receiver : receivers) {
        // An earlier receiver in this same delivery may have had this one unsubscribed.
        if (!receiver->active) continue;
        // This copy keeps the mediator, and with it the handler referenced below, alive even if
        // the handler drops its own mediator and the receiver is wiped.
        if (const auto mediator = receiver->mediator) {
            const auto& handler = mediator->m_subscriptions.at(receiver->subscription).handler;
            guarded(mediator->name(), "onNotification()", [&] { handler(*notification); });
            continue;
        }
        guarded(name, "execute()", [&] {
            const auto command = receiver->command();
            // run() and not execute(), since only run() registers the command as running;
            // otherwise it would die with the local pointer at the end of this block.
            if (auto async = std::dynamic_pointer_cast<AsyncCommand>(command))
                async->run(notification);
            else
                command->execute(*notification);
        });
    }
}

void ApplicationFacade::subscribe(const QString& name, Receiver receiver)
{
    m_receivers[name].append(std::make_shared<Receiver>(std::move(receiver)));
}

template <class Test>
void ApplicationFacade::unsubscribe(const QString& name, Test test)
{
    const auto list = m_receivers.find(name);
    if (list == m_receivers.end()) return;
    // Changing the list detaches it from a delivery's snapshot, but the receivers themselves are
    // shared. Wiping one therefore also silences it in a delivery under way. The test comes first,
    // as it needs the fields that the wipe clears.
    list->removeIf([&](const ReceiverPtr& receiver) {
        if (!test(*receiver)) return false;
        // A running delivery may still hold the receiver, but not what is behind it.
        *receiver = {nullptr, 0, {}, false};
        return true;
    });
    if (list->isEmpty()) m_receivers.erase(list);
}

void ApplicationFacade::bindCommand(const QString& name, CommandFactory factory)
{
    // Keeps at most one command per name. The new one joins the end of the list, behind mediators
    // that already listen.
    unbindCommand(name);
    m_commands.insert(name, factory);
    subscribe(name, {nullptr, 0, std::move(factory)});
}

void ApplicationFacade::unbindCommand(const QString& name)
{
    if (m_commands.remove(name))
        unsubscribe(name, [](const Receiver& receiver) { return !receiver.mediator; });
}

void ApplicationFacade::addMediator(const std::shared_ptr<Mediator>& mediator)
{
    dropMediator(mediator->name());
    // The rising number records the order of arrival, which a hash does not keep.
    m_mediators.insert(mediator->name(), {mediator, ++m_mediatorCount});
    for (qsizetype i = 0; i < mediator->m_subscriptions.size(); ++i)
        subscribe(mediator->m_subscriptions.at(i).name, {mediator, i, {}});
    // Comes last, so the mediator can already be found and hears what it sends from its own hook.
    guarded(mediator->name(), "onAdded()", [&] { mediator->onAdded(); });
}

void ApplicationFacade::dropMediator(const QString& name)
{
    const auto found = m_mediators.find(name);
    if (found == m_mediators.end()) return;
    // A copy, since erasing invalidates the iterator and may release the last other reference. By
    // the time onDropped() runs, the mediator is neither registered nor subscribed.
    const Holder holder = *found;
    m_mediators.erase(found);
    for (const auto& subscription : std::as_const(holder.mediator->m_subscriptions))
        unsubscribe(subscription.name,
                    [&](const Receiver& receiver) { return receiver.mediator == holder.mediator; });
    guarded(holder.mediator->name(), "onDropped()", [&] { holder.mediator->onDropped(); });
}

void ApplicationFacade::addProxy(const std::shared_ptr<Proxy>& proxy)
{
    // The old proxy leaves the registry before its hook runs, so a lookup in there finds neither
    // it nor its successor.
    if (const auto old = m_proxies.take(proxy->name()))
        guarded(old->name(), "onDropped()", [&] { old->onDropped(); });
    // A replaced proxy moves to the end of the order.
    m_proxyOrder.removeAll(proxy->name());
    m_proxies.insert(proxy->name(), proxy);
    m_proxyOrder.append(proxy->name());
    guarded(proxy->name(), "onAdded()", [&] { proxy->onAdded(); });
}

void ApplicationFacade::dropAllMediators()
{
    // A hook may drop others, or add some: those that were there go, in the order in which they came.
    QMap<quint64, QString> names;
    // The map sorts by arrival: holders numbered 7, 1 and 3 are dropped as 1, 3, 7. A name that a
    // hook has dropped already is passed over by dropMediator().
    for (const Holder& holder : std::as_const(m_mediators))
        names.insert(holder.order, holder.mediator->name());
    for (const QString& name : std::as_const(names))
        dropMediator(name);
}

void ApplicationFacade::dropAllProxies()
{
    // The order is emptied first, so proxies that a hook adds are recorded in a fresh list.
    const QStringList names = std::exchange(m_proxyOrder, {});
    for (const QString& name : names)
        if (const auto proxy = m_proxies.take(name))
            guarded(name, "onDropped()", [&] { proxy->onDropped(); });
}

void ApplicationFacade::dropAllCommands()
{
    // A copy of the keys, because unbindCommand() changes m_commands during the loop.
    const QStringList names = m_commands.keys();
    for (const QString& name : names)
        unbindCommand(name);
}

}
