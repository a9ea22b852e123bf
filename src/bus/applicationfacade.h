#pragma once

#include "base/name.h"
#include "bus/command.h"
#include "bus/mediator.h"
#include "bus/proxy.h"

#include <QHash>
#include <QMap>

namespace mj {

/// The one notification bus. A notification is delivered at once, on the sender's stack, to the command bound
/// to its name and to the interested mediators, in the order in which they subscribed; notify() returns after
/// all of them. Who subscribes during a delivery hears the next one; who is dropped hears nothing more.
class ApplicationFacade
{
public:
    static constexpr Topic<QObject*> STARTUP{u"Mahjong.NotifConst.Command.STARTUP"};

    /// Made at the first call, with the start-up command bound.
    static ApplicationFacade& getInstance();
    /// Which command starts the client up; to be said before the first getInstance().
    static void setStartupCommand(CommandFactory factory);

    void startup(QObject* application);

    template <class C>
    void bindCommand(const QString& name)
    {
        bindCommand(name, commandFactory<C>());
    }
    void bindCommand(const QString& name, CommandFactory factory);
    bool hasCommand(const QString& name) const { return m_commands.contains(name); }
    void unbindCommand(const QString& name);

    /// A holder of the same name is dropped first.
    void addMediator(const std::shared_ptr<Mediator>& mediator);
    bool hasMediator(const QString& name) const { return m_mediators.contains(name); }
    std::shared_ptr<Mediator> getMediator(const QString& name) const
    {
        return m_mediators.value(name).mediator;
    }
    template <class M>
    std::shared_ptr<M> getMediator(const QString& name = M::NAME.str()) const
    {
        return std::dynamic_pointer_cast<M>(getMediator(name));
    }
    void dropMediator(const QString& name);

    void addProxy(const std::shared_ptr<Proxy>& proxy);
    bool hasProxy(const QString& name) const { return m_proxies.contains(name); }
    std::shared_ptr<Proxy> getProxy(const QString& name) const { return m_proxies.value(name); }
    template <class P>
    std::shared_ptr<P> getProxy(const QString& name = P::NAME.str()) const
    {
        return std::dynamic_pointer_cast<P>(getProxy(name));
    }

    void dropAllMediators();
    void dropAllProxies();
    void dropAllCommands();

private:
    friend class Notifier;
    struct Receiver {
        std::shared_ptr<Mediator> mediator; ///< none: the command
        qsizetype subscription = 0;
        CommandFactory command;
        bool active = true;
    };
    using ReceiverPtr = std::shared_ptr<Receiver>;
    struct Holder {
        std::shared_ptr<Mediator> mediator;
        quint64 order = 0;
    };

    ApplicationFacade();
    void deliver(const QString& name, const QVariant& body, const QString& type);
    void subscribe(const QString& name, Receiver receiver);
    template <class Test>
    void unsubscribe(const QString& name, Test test);

    // The lists are shared with running deliveries and copied when they change meanwhile.
    QHash<QString, QList<ReceiverPtr>> m_receivers;
    QHash<QString, CommandFactory> m_commands;
    QHash<QString, Holder> m_mediators;
    QHash<QString, std::shared_ptr<Proxy>> m_proxies;
    QStringList m_proxyOrder;
    quint64 m_mediatorCount = 0;

    static CommandFactory s_startup;
};

}
