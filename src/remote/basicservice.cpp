#include "remote/basicservice.h"

#include "remote/remotechannel.h"

namespace mj {

/// A server's error may repeat the session key, the first argument of nearly every call, and ends in logs.
static std::shared_ptr<ServerResponseDTO> withoutKey(std::shared_ptr<ServerResponseDTO> answer, QString key)
{
    // Shorter texts are names and the like.
    constexpr int ShortestKey = 16;
    if (key.startsWith('-')) key.remove(0, 1);
    if (answer && answer->Error && key.size() >= ShortestKey)
        answer->Error->Message.replace(key, "...", Qt::CaseInsensitive);
    return answer;
}

void BasicService::invoke(const QString& method, const QVariantList& arguments) const
{
    RemoteChannel::instance().send(
        {m_destination, m_source, method, arguments},
        [responder = m_responder, context = m_sendLVO,
         key = arguments.value(0).toString()](const QVariant& answer, const QString& fault) {
            if (fault.isNull())
                responder.result(SResult(withoutKey(ServerResponseDTO::of(answer), key), context));
            else
                responder.fault({fault, context});
        });
}

}
