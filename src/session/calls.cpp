#include "session/calls.h"

#include "models/requests/qelerrormessage.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace ERRORS = NotifConst::ERRORS;

void reportError(const QString& location, const QString& message)
{
    Notifier::notify(ERRORS::ERROR, QVariant::fromValue(QelErrorMessage(
                                        location, QelErrorMessage::ErrorTypes::TRY, message)));
}

CallSite CallSite::in(const QString& proxy, const QString& resultHandler, const QString& faultHandler)
{
    const QString result = proxy + '.' + resultHandler;
    return {result, result, proxy + '.' + faultHandler};
}

CallSite CallSite::of(const QString& proxy, const QString& operation, const QString& resultSuffix,
                      const QString& faultSuffix)
{
    const QString handler = QString("on") + operation.at(0).toUpper() + operation.mid(1);
    return in(proxy, handler + resultSuffix, handler + faultSuffix);
}

void CallFailure::report() const
{
    switch (kind) {
    case Refused:
        return Notifier::notify(ERRORS::EXCEPTION,
                                QVariant::fromValue(QelErrorMessage(location, id, message)));
    case Caught:
        return reportError(location, message);
    case Fault:
        return Notifier::notify(ERRORS::ERROR_ESTABLISHING_CONNECTION, location);
    }
}

void CallOutcome::settle(const SResult& answer) const
{
    if (arrived) arrived(answer);
    if (const auto error = answer.error())
        return failed(
            {CallFailure::Refused, site.refused, double(error->id()), error->message(), answer.data});
    if (!valid) return;
    try {
        valid(answer);
    } catch (const std::exception& e) {
        failed({CallFailure::Caught, site.caught, QelErrorMessage::ErrorTypes::TRY,
                site.beforeMessage + QString::fromUtf8(e.what()), answer.data});
    }
}

void CallOutcome::settle(const SFault& fault) const
{
    const QString details = site.beforeFault.isNull() ? QString() : site.beforeFault + fault.faultString;
    failed({CallFailure::Fault, site.fault + details, 0, fault.faultString, fault.data});
}

OnAnswer sends(const QString& name)
{
    return [=](const SResult&) { Notifier::notify(name); };
}

OnFailure sendsFirst(const QString& name)
{
    return [=](const CallFailure& failure) {
        Notifier::notify(name);
        failure.report();
    };
}

OnFailure sendsIfRefused(const QString& name, Body body)
{
    return [=](const CallFailure& failure) {
        if (failure.kind == CallFailure::Refused)
            Notifier::notify(name, body == Body::Message ? QVariant(failure.message) : QVariant());
        failure.report();
    };
}

}
