/*
 * Sends the call of a service stub through the RemoteChannel and tells its responder the outcome.
 * deliveryOf() turns the bits of a Manner into a lane and time limits; the callback makes an
 * SResult of an answer and an SFault of a fault.
 */
#include "remote/basicservice.h"

#include "remote/remotechannel.h"

namespace mj {

/// A server's error may repeat the session key, the first argument of nearly every call, and ends in logs.
static std::shared_ptr<ServerResponseDTO> withoutKey(std::shared_ptr<ServerResponseDTO> answer,
                                                     const QVariantList& arguments)
{
    // Shorter texts are names and the like.
    constexpr int ShortestKey = 16;
    QString key = arguments.value(0).toString();
    // Without its minus the key is found in the message whether or not one stands there.
    if (key.startsWith('-')) key.remove(0, 1);
    // The least length also keeps out an empty key, for which replace() would put dots between all
    // characters.
    if (answer && answer->Error && key.size() >= ShortestKey)
        answer->Error->Message.replace(key, "...", Qt::CaseInsensitive);
    return answer;
}

Delivery BasicService::deliveryOf(int manner, int attempt)
{
    constexpr double DeadlineMs = 30000;
    // The game goes on meanwhile: whoever finds no line for so long will hardly find his seat again.
    constexpr double PlayersPatienceMs = 120000;
    Delivery delivery{.isRepeatable = !(manner & Changes), .deadlineMs = DeadlineMs};
    // Compared as a whole, because Polls shares bits with Changes and Urgent, which alone must not
    // count as it.
    delivery.isHeardLate = (manner & Polls) == Polls;
    if (manner & Patient) delivery.patienceMs = PlayersPatienceMs;
    if (manner & Hasty) {
        delivery.lane = Delivery::Play;
        // Attempts 0 and 1 get 4000 and 8000 ms, any later one 30000.
        delivery.deadlineMs = delivery.silenceMs = UrgentMs[qBound(0, attempt, int(std::size(UrgentMs)) - 1)];
    } else if (!(manner & Adorns)) {
        // Talks contains Changes and so must be tested first.
        delivery.lane = (manner & Talks) == Talks ? Delivery::Talk
                        : manner & Changes        ? Delivery::Own
                                                  : Delivery::Reads;
    }
    return delivery;
}

void BasicService::invoke(const QString& method, int manner, const QVariantList& arguments) const
{
    const RemoteChannel::Call call{m_destination, m_source, method, arguments,
                                   deliveryOf(manner, m_sendLVO ? m_sendLVO->requestAttempt : 0)};
    RemoteChannel::instance().send(call, [call, responder = m_responder, context = m_sendLVO,
                                          isOver = std::make_shared<bool>(false)](
                                             const QVariant& answer, const QString& fault, bool hasLeft) {
        // The flag is shared by all copies of the callback and marks every run after the first as
        // late. A late answer is still told, a late fault is dropped, since the responder has
        // heard an outcome already.
        const bool isLate = std::exchange(*isOver, true);
        if (fault.isNull()) {
            const SResult result(withoutKey(ServerResponseDTO::of(answer), call.arguments), context, isLate);
            if (result.error()) call.logFailure(result.error()->toString());
            responder.result(result);
        } else if (!isLate) {
            call.logFailure(fault);
            responder.fault({fault, context, hasLeft});
        }
    });
}

}
