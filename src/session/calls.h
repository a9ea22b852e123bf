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

/// Runs work that sends a call. What it throws goes to the error log and no further.
template <class Work>
void reporting(const QString& location, Work&& work)
{
    try {
        work();
    } catch (const std::exception& e) {
        reportError(location, QString::fromUtf8(e.what()));
    }
}

/// The places that error reports name for a call: when the server refuses it, when handling its answer
/// throws, and when no answer comes.
struct CallSite {
    FailedCall call;
    QString refused;
    QString caught;
    QString fault;
    /// Put between `fault` and the fault's text in a report; when null, the report omits that text.
    QString beforeFault = {};
    /// Put before the message of a caught error in a report.
    QString beforeMessage = {};

    /// Names "proxy.resultHandler" for refusals and caught errors, "proxy.faultHandler" for faults.
    static CallSite in(const FailedCall& call, const QString& resultHandler, const QString& faultHandler);
    /// The usual handler names: "Join" gives "onJoinResultHandler" and "onJoinFaultHandler".
    static CallSite of(const QString& proxy, const QString& operation,
                       const QString& resultSuffix = "ResultHandler",
                       const QString& faultSuffix = "FaultHandler");
};

/// How often a call that repeats itself after a fault is sent again; without a pause.
inline constexpr int Resends = 2;

/// Why a call failed.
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
    /// True after a fault while the request has resends left.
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

/// Handles a good answer by sending a notification without a body.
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
/// A model for each record of a good answer.
template <class M>
ModelList<M> modelsOf(const SResult& answer)
{
    using Dto = typename std::decay_t<decltype(std::declval<M&>().dto())>::element_type;
    return modelsOf<M>(recordsIn<Dto>(answer));
}
/// Handles a good answer that is a list by sending the notification with the ModelList as its body.
template <class M>
OnAnswer sendsModels(const Topic<ModelList<M>>& topic)
{
    return [=](const SResult& answer) { Notifier::notify(topic, modelsOf<M>(answer)); };
}

/// Handles any failure by sending the notification, then reporting the failure.
OnFailure sendsFirst(const Topic<>& topic);
/// Only a refusal has its own notification; then comes the report.
OnFailure sendsIfRefused(const Topic<>& topic);
/// The same, with the server's message.
OnFailure sendsIfRefused(const Topic<QString>& topic);

}
