#pragma once

#include "bus/applicationfacade.h"
#include "models/derived.h"
#include "models/requests/qelerrormessage.h"
#include "remote/basicservice.h"

namespace mj {

/// Another proxy, looked up on the bus at the first use and kept from then on.
template <class P>
P& found(std::shared_ptr<P>& kept)
{
    if (!kept) kept = Notifier::need<P>();
    return *kept;
}

/// Tells the error log of an error that was caught.
void reportError(const QString& location, const QString& message, const FailedCall& call = {});

/// Runs the sending of a call; an error on the way is reported and goes no further.
template <class Work>
void reporting(const QString& location, Work&& work)
{
    try {
        work();
    } catch (const std::exception& e) {
        reportError(location, QString::fromUtf8(e.what()));
    }
}

/// Where the outcomes of a call are handled, as the error reports say it.
struct CallSite {
    FailedCall call;
    QString refused;
    QString caught;
    QString fault;
    /// Stands between the place and the fault's text; null leaves that text out.
    QString beforeFault = {};
    /// Stands before the message of a caught error.
    QString beforeMessage = {};

    /// In two handlers of the proxy.
    static CallSite in(const FailedCall& call, const QString& resultHandler, const QString& faultHandler);
    /// In "onOperationResultHandler" and "onOperationFaultHandler", as most are.
    static CallSite of(const QString& proxy, const QString& operation,
                       const QString& resultSuffix = "ResultHandler",
                       const QString& faultSuffix = "FaultHandler");
};

/// How often a call that repeats itself after a fault is sent again; without a pause.
inline constexpr int Resends = 2;

/// How a call ended that did not end well.
struct CallFailure {
    enum Kind {
        Refused, ///< the server answered with an error
        Caught,  ///< an error on the way through the answer, still in flight: logCaught() can tell it
        Fault    ///< no answer came
    };
    Kind kind;
    QString location;
    double id;
    QString message;
    SendLVOPtr request;
    FailedCall call;

    /// Tells the error log: EXCEPTION, ERROR or ERROR_ESTABLISHING_CONNECTION.
    void report() const;
    /// Whether a call that repeats itself does so once more.
    bool mayResend() const { return kind == Fault && request && request->requestAttempt < Resends; }
};

using OnAnswer = std::function<void(const SResult&)>;
using OnFailure = std::function<void(const CallFailure&)>;

/// What a proxy does with the outcomes of one call.
struct CallOutcome {
    CallSite site;
    OnAnswer valid = {};
    OnFailure failed = &CallFailure::report;
    /// Hears every answer first, good or not.
    OnAnswer arrived = {};

    void settle(const SResult& answer) const;
    void settle(const SFault& fault) const;
};

/// Who hears the outcomes, for the service's constructor:
///
///     GuildService(heardBy(this, {.site = CallSite::of(NAME, "LeaveGuild"),
///                                 .valid = sends(GUILD::GUILD_LEAVE_SUCCESS),
///                                 .failed = sendsFirst(GUILD::GUILD_LEAVE_FAILED)}),
///                  request).LeaveGuild(sessionKey, guildId);
template <class Receiver>
Responder heardBy(Receiver* receiver, CallOutcome outcome)
{
    const auto shared = std::make_shared<const CallOutcome>(std::move(outcome));
    return {receiver, [shared](const SResult& answer) { shared->settle(answer); },
            [shared](const SFault& fault) { shared->settle(fault); }};
}

/// A good answer that only says so.
OnAnswer sends(const Topic<>& topic);

/// The records of a good answer, in their order. Throws when one is no record of that kind.
template <class Dto>
RecordList<Dto> recordsIn(const SResult& answer)
{
    const auto records = answer.records<Dto>();
    for (const auto& record : records)
        required(record);
    return records.isNull() ? RecordList<Dto>::empty() : records;
}
/// A model for each of them.
template <class M>
ModelList<M> modelsOf(const SResult& answer)
{
    using Dto = typename std::decay_t<decltype(std::declval<M&>().dto())>::element_type;
    return modelsOf<M>(recordsIn<Dto>(answer));
}
/// A good answer that is a list: the body is the ModelList.
template <class M>
OnAnswer sendsModels(const Topic<ModelList<M>>& topic)
{
    return [=](const SResult& answer) { Notifier::notify(topic, modelsOf<M>(answer)); };
}

/// Each failure has its own notification, and the report comes after it.
OnFailure sendsFirst(const Topic<>& topic);
/// Only a refusal has its own notification; then comes the report.
OnFailure sendsIfRefused(const Topic<>& topic);
/// The same, with the server's message.
OnFailure sendsIfRefused(const Topic<QString>& topic);

}
