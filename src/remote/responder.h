#pragma once

#include "base/log.h"

#include <QPointer>

#include <functional>
#include <memory>

namespace mj {

/// Who hears how a request ended: one result or one fault, and neither when the receiver is gone.
///
///     Responder(this, &GameProxy::onJoin, &GameProxy::onJoinFault)
///     Responder(this, [=](const SResult& answer) { ... }, [=](const SFault& fault) { ... })
template <class Result, class Fault>
class ResponderOf
{
public:
    ResponderOf() = default;
    template <class Receiver, class OnResult, class OnFault>
    ResponderOf(Receiver* receiver, OnResult onResult, OnFault onFault)
        : m_receiver(receiver)
        , m_onResult(bound<Result>(receiver, std::move(onResult)))
        , m_onFault(bound<Fault>(receiver, std::move(onFault)))
    {
        if constexpr (requires { receiver->weak_from_this(); }) m_owner = receiver->weak_from_this();
    }

    void result(const Result& result) const { deliver(m_onResult, result, "result()"); }
    void fault(const Fault& fault) const { deliver(m_onFault, fault, "fault()"); }
    explicit operator bool() const { return m_receiver; }

private:
    template <class Outcome, class Receiver, class Handler>
    static std::function<void(const Outcome&)> bound(Receiver* receiver, Handler handler)
    {
        if constexpr (std::is_member_function_pointer_v<Handler>)
            return [receiver, handler](const Outcome& outcome) { (receiver->*handler)(outcome); };
        else
            return handler;
    }
    template <class Outcome>
    void deliver(const std::function<void(const Outcome&)>& handler, const Outcome& outcome,
                 const char* where) const
    {
        if (!m_receiver || !handler) return;
        // A receiver that is dropped by its own handler stays until the handler returns.
        const std::shared_ptr<const void> alive = m_owner.lock();
        guarded(m_receiver->metaObject()->className(), where, [&] { handler(outcome); });
    }

    QPointer<QObject> m_receiver;
    std::weak_ptr<const void> m_owner;
    std::function<void(const Result&)> m_onResult;
    std::function<void(const Fault&)> m_onFault;
};

}
