#pragma once

#include "remote/delivery.h"
#include "remote/responder.h"
#include "remote/sfault.h"
#include "remote/sresult.h"

namespace mj {

using Responder = ResponderOf<SResult, SFault>;

/// The base of the service stubs. A stub is built for one call, with who hears the answer and the request
/// that comes back with it:
///
///     GameService({this, &GameProxy::onJoin, &GameProxy::onFault}, request).join(sessionKey, roomId,
///     gameId);
class BasicService
{
public:
    /// What a remote method is like; they can be combined. It decides which connections a call takes: none
    /// can fill those of another kind.
    enum Manner {
        Reads = 0,
        /// Leaves at most once per attempt.
        Changes = 1,
        /// Waits for a line that is gone, as nobody would ask again.
        Patient = 2,
        /// The game waits for it: the first attempts are given up early.
        Hasty = 4,
        /// And it waits for a line that is gone.
        Urgent = Hasty | Patient,
        /// Only for a picture: it may come late.
        Adorns = 8,
        /// Words to other players, which nothing else waits behind.
        Talks = 16 | Changes,
        /// Brings news that are told only once: the answer to a repeated request would lack them, and one is
        /// heard even after the attempt was given up.
        Polls = 32 | Changes | Urgent
    };

    /// How long the attempts of an urgent call wait for an answer: the second comes well within the time for
    /// a move, and the last one outlasts a tunnel.
    static constexpr double UrgentMs[] = {4000, 8000, 30000};

protected:
    /// The source is the service's name on the server.
    BasicService(QString destination, QString source, Responder responder, SendLVOPtr context)
        : m_destination(std::move(destination))
        , m_source(std::move(source))
        , m_responder(std::move(responder))
        , m_sendLVO(std::move(context))
    {
    }

    /// Sends the arguments in their order to one remote method.
    template <class... Arguments>
    void call(const char* method, int manner, const Arguments&... arguments) const
    {
        invoke(method, manner, {wire::Convert<Arguments>::to(arguments)...});
    }

private:
    static Delivery deliveryOf(int manner, int attempt);
    void invoke(const QString& method, int manner, const QVariantList& arguments) const;

    QString m_destination;
    QString m_source;
    Responder m_responder;
    SendLVOPtr m_sendLVO;
};

}
