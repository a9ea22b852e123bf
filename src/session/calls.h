#pragma once

#include "bus/applicationfacade.h"
#include "models/derived.h"
#include "models/requests/qelerrormessage.h"
#include "remote/basicservice.h"

#include <QHash>

#include <optional>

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

/// Runs work that sends a call. What it throws goes to the error log and no further; then it returns false.
template <class Work>
bool reporting(const QString& location, Work&& work)
{
    try {
        work();
        return true;
    } catch (const std::exception& e) {
        reportError(location, QString::fromUtf8(e.what()));
        return false;
    }
}

/// The complaint of calls that ask for a seat.
inline constexpr Name NoSeat{u"Error.10706"};
/// The complaint of calls that lead back to a seat that the player has.
inline constexpr Name NoReturn{u"Failed.Return"};
/// The doubt of calls that can simply be tried again.
inline constexpr Name Unreached{u"Error.10707"};
/// The doubt of calls that use an item, which may be paid for. This alert stays until the player has read it.
inline constexpr Name MayBeUsed{u"Failed.ItemUnknown"};

/// The places that error reports name for a call: when the server refuses it, when handling its answer
/// throws, and when no answer comes.
struct CallSite {
    FailedCall call = {};
    QString refused = {};
    QString caught = {};
    QString fault = {};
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

/// One stay at a table, from GameProxy::visit(). It expires when the player leaves or comes to another table.
/// Answers to the calls that he made there are dropped from then on.
using Visit = std::weak_ptr<const void>;

/// Something that the player wants changed. It is out for as long as any call holds it: until all its calls
/// are answered or given up, resends included.
using Wish = std::shared_ptr<const void>;

/// The wishes that go out through one proxy. One tap is one wish:
///
///     const Wish wish = m_wishes.make("register 17");
///     if (!wish) return; // the same is out already
///     TournamentService(heardBy(this, {..., .wish = wish})).OfficialRegister(sessionKey(), 17);
///
/// A button that waits asks isOut() whenever MODEL::WISHES_CHANGED comes.
class Wishes
{
public:
    /// Null while the same wish is out. One that was made at a table ends with the visit.
    Wish make(const QString& key, const std::optional<Visit>& visit = {});
    /// For a state that is sent as a whole, such as the settings. While one is out, the newest of those that
    /// follow waits: its `send` runs when the handlers of the first call sendNewer().
    Wish makeNewest(const QString& key, std::function<void()> send, const std::optional<Visit>& visit = {});
    /// False when none waits.
    bool sendNewer(const QString& key);
    bool isOut(const QString& key) const;

private:
    struct Token;
    QHash<QString, std::weak_ptr<const Token>> m_made;
    QHash<QString, std::function<void()>> m_newer;
    std::shared_ptr<const bool> m_alive = std::make_shared<bool>(true);
};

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
    /// False after a fault when the server can't have heard of it.
    bool hasLeft = true;

    /// The player has read of it, or need not. Set by handlers to keep `complaint` from being shown.
    mutable bool isTold = false;

    /// Sends EXCEPTION, ERROR or ERROR_ESTABLISHING_CONNECTION to the error log, which shows the player what
    /// concerns him.
    void report() const;
    /// True after a fault while the request has resends left.
    bool mayResend() const { return kind == Fault && request && request->requestAttempt < Resends; }
};

using OnAnswer = std::function<void(const SResult&)>;
using OnFailure = std::function<void(const CallFailure&)>;

/// What a proxy does with the outcomes of one call.
struct CallOutcome {
    CallSite site = {};
    OnAnswer valid = {};
    OnFailure failed = &CallFailure::report;
    /// Hears every answer first, good or not.
    OnAnswer arrived = {};
    /// For a call that is made at a table: once this visit is over, none of these handlers runs. Calls that
    /// lead to a table have none.
    std::optional<Visit> visit = {};
    /// What the call is to change. It has ended when the handlers run, unless other calls hold it too.
    Wish wish = {};
    /// For a call that the player set off: the resource key of what he reads when it fails, if the server's
    /// error has no text of its own. He reads it once, even if `failed` doesn't report the failure.
    QString complaint = {};
    /// For a poll: hears a good answer that comes after the deadline or after another one. The call has ended
    /// by then, and `failed` or `valid` has run.
    OnAnswer late = {};
    /// The resource key of what the player reads in place of `complaint` when no answer came: the server may
    /// have done what he wanted.
    QString doubt = {};

    void settle(const SResult& answer);
    void settle(const SFault& fault);
    /// The visit is over.
    bool isLate() const { return visit && visit->expired(); }

private:
    void fail(CallFailure failure) const;
};

/// Makes the receiver of a call's outcome, for the service's constructor:
///
///     GuildService(heardBy(this, {.site = CallSite::of(NAME, "LeaveGuild"),
///                                 .valid = sends(GUILD::GUILD_LEAVE_SUCCESS),
///                                 .failed = sendsFirst(GUILD::GUILD_LEAVE_FAILED)}),
///                  request).LeaveGuild(sessionKey, guildId);
template <class Receiver>
Responder heardBy(Receiver* receiver, CallOutcome outcome)
{
    const auto shared = std::make_shared<CallOutcome>(std::move(outcome));
    return {receiver, [shared](const SResult& answer) { shared->settle(answer); },
            [shared](const SFault& fault) { shared->settle(fault); }};
}

/// Makes one attempt at a call. The request that goes with it has to name the attempt.
using SendAttempt = std::function<void(const Responder& heard, int attempt)>;

/// Sends a call, and again after a fault. Its handlers hear only the last fault:
///
///     sendRepeatedly(this, outcome, [=, this](const Responder& heard, int attempt) {
///         GameService(heard, requestFor(roomId, gameId, attempt)).gameSnapshot(key(), roomId, gameId);
///     });
template <class Receiver>
void sendRepeatedly(Receiver* receiver, const std::shared_ptr<CallOutcome>& outcome, const SendAttempt& send,
                    int attempt = 0, bool hasLeft = false)
{
    const auto lost = [=](SFault fault) {
        fault.hasLeft |= hasLeft;
        if (attempt < Resends && !outcome->isLate())
            sendRepeatedly(receiver, outcome, send, attempt + 1, fault.hasLeft);
        else
            outcome->settle(fault);
    };
    send({receiver, [outcome](const SResult& answer) { outcome->settle(answer); }, lost}, attempt);
}
template <class Receiver>
void sendRepeatedly(Receiver* receiver, CallOutcome outcome, const SendAttempt& send)
{
    sendRepeatedly(receiver, std::make_shared<CallOutcome>(std::move(outcome)), send);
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
