/*
 * Turns the answer or fault of a call into handler runs, error reports and the end of the wish
 * behind it. Both enter through CallOutcome::settle(), which lets go of the wish, drops what
 * belongs to an ended visit, and then runs `valid` or goes through fail(). An answer marked late
 * skips all that and reaches only `late`. Wishes keeps weak pointers to its tokens, so the calls
 * that hold a Wish decide how long it is out.
 */
#include "session/calls.h"

#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace ERRORS = NotifConst::ERRORS;

void reportError(const QString& location, const QString& message, const FailedCall& call)
{
    Notifier::notify(ERRORS::ERROR,
                     QelErrorMessage(location, QelErrorMessage::ErrorTypes::TRY, message, {}, call));
}

CallSite CallSite::in(const FailedCall& call, const QString& resultHandler, const QString& faultHandler)
{
    const QString result = call.proxy + '.' + resultHandler;
    return {call, result, result, call.proxy + '.' + faultHandler};
}

CallSite CallSite::of(const QString& proxy, const QString& operation, const QString& resultSuffix,
                      const QString& faultSuffix)
{
    // The operation must not be empty, as its first letter is read: "leaveGuild" gives
    // "onLeaveGuildResultHandler".
    const QString handler = QString("on") + operation.at(0).toUpper() + operation.mid(1);
    return in({proxy, operation}, handler + resultSuffix, handler + faultSuffix);
}

struct Wishes::Token {
    std::optional<Visit> visit;
    std::weak_ptr<const bool> owner;

    ~Token()
    {
        // A call may hold its token longer than the Wishes lives; the end is told only while that
        // still exists.
        if (!owner.expired()) Notifier::notify(NotifConst::MODEL::WISHES_CHANGED);
    }
};

Wish Wishes::make(const QString& key, const std::optional<Visit>& visit)
{
    if (isOut(key)) return {};
    m_made.removeIf([](const auto& made) { return made.value().expired(); });
    const std::shared_ptr<const Token> token(new Token{visit, m_alive});
    // Entered before the notification, so that listeners who ask isOut() find it.
    m_made[key] = token;
    Notifier::notify(NotifConst::MODEL::WISHES_CHANGED);
    return token;
}

Wish Wishes::makeNewest(const QString& key, std::function<void()> send, const std::optional<Visit>& visit)
{
    const Wish wish = make(key, visit);
    // While A is out, B and then C leave only C waiting. A wish that gets through clears what
    // waited, as it is newer.
    m_newer[key] = wish ? nullptr : std::move(send);
    return wish;
}

bool Wishes::sendNewer(const QString& key)
{
    // Taken out before it runs, so that `send` may leave another one waiting.
    const auto send = m_newer.take(key);
    if (send) send();
    return bool(send);
}

bool Wishes::isOut(const QString& key) const
{
    const auto token = m_made.value(key).lock();
    // A token of an ended visit no longer blocks its key, even while a call still holds it.
    return token && !(token->visit && token->visit->expired());
}

void CallFailure::report() const
{
    isTold = true;
    switch (kind) {
    case Refused:
        return Notifier::notify(ERRORS::EXCEPTION, QelErrorMessage(location, id, message, {}, call));
    case Caught:
        return reportError(location, message, call);
    case Fault:
        return Notifier::notify(ERRORS::ERROR_ESTABLISHING_CONNECTION, {location, call});
    }
}

void CallOutcome::settle(const SResult& answer)
{
    if (answer.isLate) {
        if (late && answer.isValid()) late(answer);
        return;
    }
    // Let go before the handlers run, so that they can make the same wish again or call
    // sendNewer().
    wish = nullptr;
    if (isLate()) return;
    if (arrived) arrived(answer);
    if (const auto error = answer.error())
        return fail({CallFailure::Refused, site.refused, double(error->id()), error->message(), answer.data,
                     site.call});
    if (!valid) return;
    try {
        valid(answer);
    } catch (const std::exception& e) {
        // Still inside the catch block, so that `failed` can look at the error in flight.
        fail({CallFailure::Caught, site.caught, QelErrorMessage::ErrorTypes::TRY,
              site.beforeMessage + QString::fromUtf8(e.what()), answer.data, site.call});
    }
}

void CallOutcome::settle(const SFault& fault)
{
    wish = nullptr;
    if (isLate()) return;
    const QString details = site.beforeFault.isNull() ? QString() : site.beforeFault + fault.faultString;
    fail({CallFailure::Fault, site.fault + details, 0, fault.faultString, fault.data, site.call,
          fault.hasLeft});
}

void CallOutcome::fail(CallFailure failure) const
{
    failure.call.complaint = failure.kind == CallFailure::Fault && !doubt.isNull() ? doubt : complaint;
    if (failure.kind == CallFailure::Refused) failure.call.refusal = failure.id;
    failure.call.isOfVisit = visit.has_value();
    failed(failure);
    // A handler that has called report() has set isTold, which keeps the same failure from being
    // reported twice.
    if (!complaint.isNull() && !failure.isTold) failure.report();
    Notifier::notify(NotifConst::MODEL::CALL_FAILED, failure.call);
}

OnAnswer sends(const Topic<>& topic)
{
    return [=](const SResult&) { Notifier::notify(topic); };
}

OnFailure sendsFirst(const Topic<>& topic)
{
    return [=](const CallFailure& failure) {
        Notifier::notify(topic);
        failure.report();
    };
}

OnFailure sendsIfRefused(const Topic<>& topic)
{
    return [=](const CallFailure& failure) {
        if (failure.kind == CallFailure::Refused) Notifier::notify(topic);
        failure.report();
    };
}

OnFailure sendsIfRefused(const Topic<QString>& topic)
{
    return [=](const CallFailure& failure) {
        if (failure.kind == CallFailure::Refused) Notifier::notify(topic, failure.message);
        failure.report();
    };
}

}
