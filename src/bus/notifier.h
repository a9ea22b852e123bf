#pragma once

#include "base/failure.h"
#include "bus/topic.h"

#include <QVariant>

#include <memory>

namespace mj {

class ApplicationFacade;
class Proxy;

/// What commands, mediators and proxies share: the way to the bus, from their construction on.
class Notifier
{
public:
    static ApplicationFacade& facade();

    static void notify(const Topic<>& topic) { notifyByName(topic); }
    template <class B>
    static void notify(const Topic<B>& topic, const std::type_identity_t<B>& body, const QString& type = {})
    {
        notifyByName(topic, QVariant::fromValue(body), type);
    }
    /// For a name that only comes at run time. A receiver that expects another body throws.
    static void notifyByName(const QString& name, const QVariant& body = {}, const QString& type = {});

    /// The registered proxy of a class; throws without one.
    template <class P>
    static std::shared_ptr<P> need()
    {
        auto proxy = std::dynamic_pointer_cast<P>(findProxy(P::NAME));
        if (!proxy) throw Failure(P::NAME.str() + " is not registered");
        return proxy;
    }

protected:
    ~Notifier() = default;

private:
    static std::shared_ptr<Proxy> findProxy(const QString& name);
};

}
