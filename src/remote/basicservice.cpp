#include "remote/basicservice.h"

#include "remote/remotechannel.h"

namespace mj {

void BasicService::invoke(const QString& method, const QVariantList& arguments) const
{
    RemoteChannel::instance().send(
        {m_destination, m_source, method, arguments},
        [responder = m_responder, context = m_sendLVO](const QVariant& answer, const QString& fault) {
            if (fault.isNull())
                responder.result(SResult(ServerResponseDTO::of(answer), context));
            else
                responder.fault({fault, context});
        });
}

}
